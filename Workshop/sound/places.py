"""Sounds of what is no game: the lobby with its popups, gifts and wheels, and the mini game of the social cashback."""
from dataclasses import KW_ONLY, dataclass, replace

from sheets import CONTENT
from sound.description import Sound


@dataclass(frozen=True)
class Place:
    sound: Sound
    _: KW_ONLY
    folder: str  # of its files
    table: str  # leads the names to them
    tunes: dict  # by their files
    # The names that the program asks for, by moments of effects.py, entries of `sound.names`, and tunes.
    names: dict
    start: str  # of its files' names
    is_for_all: bool = False  # also for what no game says anything about


LOBBY = Sound(
    "G major",
    112,
    "bossa nova",
    "3-.25-..|6-.53-..|4-.36-5-|5-----..",
    second="8-.75-..|7-.63-..|6-.54-3-|2-----..",
    harmony=("Imaj7|vi7|ii7|V7", "Imaj7|vi7|ii7 V7|I6", "IVmaj7|iii7|ii7|V7"),
    lead="vibraphone",
    answer="flute",
    chords=("guitar", "piano"),
    pad="slow strings",
    material="crystal",
    bells="glockenspiel",
    fanfare="brass",
    hall=1.8,
    names={
        "click": "soft click",
        "silence": "silence",
        "dice": "dice",
        "scratch": "scratching",
        "slot slows": "long slowing slot",
        "wheel slows": "long slowing wheel",
        "siren": "tubular bells 5-8-5-8-",
        "level up": "brass 5(55)8-- + glockenspiel ..(89)1'--",
        "unwrapped": "scratching > harp 13581'",
        "revealed": "harp 58 1'3'-- + glockenspiel ..5'--",
        "combo": "glockenspiel 58 1'5'--",
        "stamp": "stamp",
        "hover": "soft vibraphone 8",
        "beep": "soft vibraphone 5",
        "take off": "whoosh + vibraphone 1358",
        "record": "whoosh + brass 5-8--",
        "firework": "firework",
        "intro": "timpani drum 1(11)1 + brass ..5-8-- + glockenspiel ....5'8'--",
    },
)

CASINO = Place(
    LOBBY,
    folder=f"{CONTENT}/Sounds",
    table=f"{CONTENT}/Configuration/common_bundle_audio_filename_lookup_android.plist",
    tunes={
        "lobby": LOBBY,
        "cards": replace(
            LOBBY,
            key="C major",
            tempo=108,
            groove="lounge",
            motif="5-3-6-5-|3-1-2...|4-2-5-4-|3-----..",
            second="6-8-6-5-|5-3-5...|4-6-4-3-|2-----..",
            lead="electric piano",
            answer="clarinet",
            pad=None,
        ),
        "party": replace(
            LOBBY,
            key="D major",
            tempo=126,
            groove="disco",
            motif="5.5.6.8.|6-5-3...|4.4.6.8.|7-----..",
            second="8-6-4-6-|7---5-..|6-4-2-4-|5-----..",
            harmony=("I|vi|IV|V", "I|vi|V|I", "IV|V|ii|V"),
            lead="trumpet",
            answer="alto saxophone",
            chords=("electric guitar", "strings"),
            bass="bass guitar",
            pad=None,
        ),
        "wheels": replace(
            LOBBY,
            key="A major",
            tempo=120,
            groove="quiz",
            motif="1.3.5.3.|6.5.3...|2.4.6.4.|5-----..",
            second="8.6.8.6.|5.3.5...|4.6.4.2.|5-----..",
            harmony=("I|vi|ii|V", "I|IV|V|I", "vi|iii|IV|V"),
            lead="xylophone",
            answer="muted trumpet",
            chords="piano",
            pad=None,
        ),
    },
    names={
        "click": (
            "button_click.wav DB_button.wav Press.wav Gift_Click.wav GeneralAutoplayOpenClose.wav Punches_CTA.wav"
            " Raffle_CTA.wav"
        ),
        "silence": "silence.wav Silence.mp3 JackpotHitVO.wav AmazingVO.wav",
        "dice": "bonus_dice_roll.wav",
        "scratch": "cards_scratched.wav",
        "slot slows": "SB_slot_decelerate.wav SlotRotate.wav",
        "wheel slows": "SB_wheel_decelerate.wav",
        "siren": "SirenFastLoop.wav",
        "level up": "LU_enter.mp3",
        "unwrapped": "Gift_Unwraps.wav",
        "revealed": "Gift_Revealed.wav",
        "combo": "2_card_combo.wav",
        "stamp": "Stamp.wav",
        "hover": "Punches_Hover.wav",
        "beep": "TournamentsBeep.wav",
        "take off": "TournamentsTakeOff.wav TournamentsBigTakeOff.wav",
        "record": "TournamentsBreakingTakeOff.wav",
        "firework": "firework_bang.wav",
        "intro": "DB_intro.mp3",
        "whoosh": "Box_Animation.wav Card_Stamp_Appears.wav DB_machine_enters.mp3",
        "fly": "SB_multiply.mp3",
        "feature": "JackpotHit.wav",
        "triumph": "5_Punch_Prize.wav PC_Chosen_Music.wav SatrMusic.wav",
        "great_win": "EndJackpotWin.wav EndMusic.wav Collection_Completion.mp3",
        "line": "SB_winning_number.mp3",
        "money": "5_Punch_Coins.wav",
        "counting": "FallingCoins.wav SB_counter_coins.mp3 JackpotWinRotate.wav megawinCounter.mp3",
        "thud": "PC_Lands.wav",
        "reels": "PC_Spin.wav",
        "Music/lobby": "",
        "Music/cards": "CC_Music.mp3 Music/rounds.ogg",
        "Music/party": "DB_reels_spinning.mp3 BGMusic5.mp3 Card_Completion.mp3 Music/free_rounds.ogg",
        "Music/wheels": "SB_bgmusic.mp3 QZ_bgmusic.mp3 Raffle_Intro.mp3 Music/bonus_game.ogg",
    },
    start="casino_",
    is_for_all=True,
)

POTS = Sound(
    "G major",
    112,
    "jig",
    "5-35-3|1-35--|6-46-4|2-5---",
    second="8-68-6|5-35--|4-64-2|5-----",
    harmony=("I|I|IV|V", "I|IV|V|I", "IV|I|ii|V"),
    lead="fiddle",
    answer="tin whistle",
    chords=("harp", "concertina"),
    material="gold",
    bells="harp",
    names={
        "appears": "slide + tin whistle ..5(89)8-",
        "your turn": "tin whistle 5-8--",
        "away": "fall",
        "rainbow": "magic + harp 13581'3'5'",
        "given": "fiddle 5-4-2--",
        "taken": "fiddle 3(58)1'-- + coins",
    },
)

MINI_GAME = Place(
    POTS,
    folder=f"{CONTENT}/Games/_miniGame_vurivezuriVavur",
    table=f"{CONTENT}/Games/_miniGame_vurivezuriVavur/_miniGame_vurivezuriVavur_audio_filename_lookup_android.plist",
    tunes={"tune": POTS},
    names={
        moment: " ".join(f"SCMG_VurivezuriVavur_{name}" for name in names.split())
        for moment, names in {
            "tune": "background.mp3 main_background.mp3",
            "counting": "reward_increasing.wav",
            "money": "cash_moves_to_pot.wav voice_YouWin.wav voice_Nice.wav",
            "fly": ("pots_move_to_table.wav reward_flying.wav crown_moves.wav card_animation_moving.wav star.wav"),
            "chosen": "selecting_pot.wav",
            "appears": "leprechaun_appears.wav voice_TakeYourSeat.wav voice_PlayAgain.wav",
            "your turn": "player's_turn.wav voice_YourTurnNow.wav TurnOverAlert.wav popup_summary_open.wav",
            "tick": "popup_info.wav popup_summary_close.wav",
            "credited": "reward_appearing.wav",
            "spell": "card_animation_appearing.wav card_changeDirrection.wav",
            "rainbow": "rainbow.wav",
            "feature": "card_multiplier.wav card_additionPicks.wav",
            "taken": "card_get.wav",
            "given": "card_give.wav",
            "away": "popup_summary_open_loose.wav",
            "triumph": "popup_gameStart.mp3 popup_summary_open_win.wav",
        }.items()
    },
    start="mini_game_",
)

PLACES = {"casino": CASINO, "mini_game": MINI_GAME}
