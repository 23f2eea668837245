#!/usr/bin/env python3
"""Draws what games share whose reels may stay wild, on the sheet sticky_reels.png with its property list: the forty
lines, the reel picker's button and a notice."""
from draw import button, shape, text
from game_files import server_lines
from sheets import gradients, sheet, shrink
from slot_kit import LINE_COLORS, win_line


def bet_notice():
    """Beside the button for the highest bet, which it points to; 572 × 110."""
    return gradients(notice=("#7a2430", "#3d0c1c")) + shape(
        "M22,6 H550 Q566,6 566,22 V74 Q566,90 550,90 H50 L28,107 L26,90 H22 Q6,90 6,74 V22 Q6,6 22,6 Z",
        "url(#notice)",
        "url(#gold)",
        5,
    )


def main():
    pictures, repeated = {}, {}
    for index, rows in enumerate(server_lines("sticky_reels")):
        name = f"line/{index + 1:02}.png"
        pictures[f"diziravazur/{name}"] = (
            400,
            200,
            lambda rows=rows, color=LINE_COLORS[index % 10]: win_line(rows, color),
        )
        for other in ("dodivivazov", "dazevovaziv"):
            repeated[f"{other}/{name}"] = f"diziravazur/{name}"
    pictures["dodivivazov/common/bottom_bar_notification_popup_bg.png"] = 572, 110, bet_notice
    repeated[
        "dazevovaziv/bottom_bar_notification_popup_bg.png"
    ] = "dodivivazov/common/bottom_bar_notification_popup_bg.png"
    for state in ("", "_pressed"):
        pictures[f"reel_picker/stop{state}.png"] = (
            170,
            100,
            lambda state=state: button(
                170, 100, "url(#red)", "#4a0008", text(85, 63, 46, "STOP", "#fff", "#6a000c", 7), bool(state)
            ),
        )
    sheet("sticky_reels", pictures, 2040, repeated)
    shrink("sticky_reels.png")


if __name__ == "__main__":
    main()
