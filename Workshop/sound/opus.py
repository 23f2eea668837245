"""Writes and reads the files of sounds: Opus in Ogg. It calls the libraries themselves, so that thousands of files
take seconds, and a loop goes on from its last sample to its first one as if there were no end."""
import ctypes
import functools
import struct

import numpy as np

RATE = 48000
FRAME = 960  # samples: 20 ms
EARLIER = 3840  # what a loop's decoder hears before its first sample
AUDIO, SET_BITRATE, SET_COMPLEXITY, SET_SIGNAL, MUSIC, GET_LOOKAHEAD = 2049, 4002, 4010, 4024, 3002, 4027


def checksums():
    for byte in range(256):
        value = byte << 24
        for _ in range(8):
            value = (value << 1) ^ (0x04C11DB7 if value & 0x80000000 else 0)
        yield value & 0xFFFFFFFF


CHECKSUMS = tuple(checksums())


def page(packets, number, position, kind):
    """Of an Ogg stream. The packets are whole ones."""
    sizes = b"".join(b"\xff" * (len(packet) // 255) + bytes([len(packet) % 255]) for packet in packets)
    header = struct.pack("<4sBBqIIIB", b"OggS", 0, kind, position, 1, number, 0, len(sizes)) + sizes
    data, checksum = header + b"".join(packets), 0
    for byte in data:
        checksum = (checksum << 8 & 0xFFFFFFFF) ^ CHECKSUMS[checksum >> 24 ^ byte]
    return data[:22] + struct.pack("<I", checksum) + data[26:]


def head(sides, skipped, gain):
    """The first page of a file; the decoder adds so many decibels."""
    return page([struct.pack("<8sBBHIhB", b"OpusHead", 1, sides, skipped, RATE, round(256 * gain), 0)], 0, 0, 2)


def amplified(data, gain):
    """A file that is heard so many decibels louder."""
    sides, skipped = struct.unpack_from("<BH", data, 37)
    start = head(sides, skipped, gain)
    return start + data[len(start) :]


def encode(sound, bits, loops=False):
    """The file's bytes. `bits` a second."""
    library = ctypes.CDLL("libopus.so.0")
    library.opus_encoder_create.restype = ctypes.c_void_p
    sound = np.atleast_2d(sound)
    sides, size = sound.shape
    error, ahead = ctypes.c_int(), ctypes.c_int()
    encoder = ctypes.c_void_p(library.opus_encoder_create(RATE, sides, AUDIO, ctypes.byref(error)))
    library.opus_encoder_ctl(encoder, SET_BITRATE, ctypes.c_int(bits))
    library.opus_encoder_ctl(encoder, SET_COMPLEXITY, ctypes.c_int(10))
    library.opus_encoder_ctl(encoder, SET_SIGNAL, ctypes.c_int(MUSIC))  # else it may take a horn for a voice
    library.opus_encoder_ctl(encoder, GET_LOOKAHEAD, ctypes.byref(ahead))
    before, after = (EARLIER, FRAME) if loops else (0, 0)
    skipped = before + ahead.value
    count = -(-(skipped + size + after) // FRAME)
    wanted = np.arange(count * FRAME) - before
    samples = sound[:, wanted % size] if loops else np.pad(sound, ((0, 0), (0, count * FRAME - size)))
    samples = np.ascontiguousarray(samples.T, dtype=np.float32)
    packets, room = [], ctypes.create_string_buffer(4000)
    for frame in range(count):
        start = samples[frame * FRAME :].ctypes.data_as(ctypes.c_void_p)
        written = library.opus_encode_float(encoder, start, FRAME, room, 4000)
        if written < 0:
            raise RuntimeError(f"Opus refuses a frame: {written}")
        packets.append(room.raw[:written])
    library.opus_encoder_destroy(encoder)
    if loops:
        heard = decode(pages(packets, sides, skipped, size + after))
        skipped += quietest_seam(heard, size)
    return pages(packets, sides, skipped, size)


def quietest_seam(heard, size):
    """Begin and end of a loop are heard with other small faults. Somewhere in the first milliseconds they agree."""
    apart = heard[:, size : size + FRAME] - heard[:, : heard.shape[1] - size][:, :FRAME]
    return int((np.abs(apart).sum(0) + 2 * np.abs(np.diff(apart, axis=1, prepend=0)).sum(0)).argmin())


def pages(packets, sides, skipped, size):
    """The file that begins after so many samples of the packets."""
    count = -(-(skipped + size) // FRAME)
    found = [head(sides, skipped, 0), page([struct.pack("<8sII", b"OpusTags", 0, 0)], 1, 0, 0)]
    for first in range(0, count, 50):
        last = min(first + 50, count)
        position = skipped + size if last == count else last * FRAME
        found.append(page(packets[first:last], len(found), position, 4 if last == count else 0))
    return b"".join(found)


@functools.cache
def reader():
    library = ctypes.CDLL("libopusfile.so.0")
    library.op_open_memory.restype = ctypes.c_void_p
    library.op_open_memory.argtypes = ctypes.c_char_p, ctypes.c_size_t, ctypes.c_void_p
    library.op_channel_count.argtypes = ctypes.c_void_p, ctypes.c_int
    library.op_pcm_total.restype = ctypes.c_int64
    library.op_pcm_total.argtypes = ctypes.c_void_p, ctypes.c_int
    library.op_read_float.argtypes = ctypes.c_void_p, ctypes.c_void_p, ctypes.c_int, ctypes.c_void_p
    library.op_free.argtypes = (ctypes.c_void_p,)
    return library


def read(path):
    with open(path, "rb") as file:
        return decode(file.read())


def decode(data):
    """The samples of a file, a row for each side; None when it is no such file."""
    library = reader()
    file = library.op_open_memory(data, len(data), None)
    if not file:
        return None
    sides, size = library.op_channel_count(file, -1), library.op_pcm_total(file, -1)
    samples, read = np.zeros((size, sides), dtype=np.float32), 0
    while read < size:
        place = samples[read:]
        count = library.op_read_float(file, place.ctypes.data_as(ctypes.c_void_p), place.size, None)
        if count <= 0:
            break
        read += count
    library.op_free(file)
    return samples[:read].T.astype(float)
