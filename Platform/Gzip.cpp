/*
 * Packs and unpacks gzip data in memory with zlib; each call sets up and ends a stream state of
 * its own.
 */
#include "Platform/Gzip.h"

#include <zlib.h>

namespace platform {

namespace {

constexpr int gzipWindow = 15 + 16;  // the largest window, with gzip's header and checksum

void setInput(z_stream& stream, std::string_view bytes) {
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
}

// Has to be called again after each resize, which may move the buffer.
void setOutput(z_stream& stream, std::string& bytes, std::size_t from) {
    stream.next_out = reinterpret_cast<Bytef*>(bytes.data() + from);
    stream.avail_out = static_cast<uInt>(bytes.size() - from);
}

}  // namespace

std::string gzip(std::string_view bytes) {
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, 8, Z_DEFAULT_STRATEGY);
    // The bound is asked after the stream is set up and covers the worst case, so one deflate()
    // with Z_FINISH is enough.
    std::string compressed(deflateBound(&stream, bytes.size()), '\0');
    setInput(stream, bytes);
    setOutput(stream, compressed, 0);
    deflate(&stream, Z_FINISH);
    compressed.resize(stream.total_out);
    deflateEnd(&stream);
    return compressed;
}

std::optional<std::string> gunzip(std::string_view compressed, std::size_t limit) {
    z_stream stream{};
    inflateInit2(&stream, gzipWindow);
    setInput(stream, compressed);
    std::string bytes;
    int result = Z_OK;
    while (result == Z_OK && bytes.size() <= limit) {
        const std::size_t written = bytes.size();
        // The room starts at 4096 bytes and then doubles: 4096 bytes written give a buffer of
        // 8192. A cut stream ends the loop with Z_BUF_ERROR once its input is used up.
        bytes.resize(std::max<std::size_t>(written * 2, 4096));
        setOutput(stream, bytes, written);
        result = inflate(&stream, Z_NO_FLUSH);
        bytes.resize(stream.total_out);
    }
    inflateEnd(&stream);
    // Exactly `limit` bytes still pass.
    return result == Z_STREAM_END && bytes.size() <= limit ? std::optional(std::move(bytes)) : std::nullopt;
}

}  // namespace platform
