"""The groups: their marks, and the colours of their light and their skies."""

# 40 x 40, the origin in the middle
EMBLEM = {  # 40 x 40 marks, origin in the centre
    "aurora": '<path d="M-17 4C-12 -6 -6 -6 0 1C6 8 12 8 17 -2M-17 15C-12 5 -6 5 0 12C6 19 12 19 17 9" fill="none" '
    'stroke="currentColor" stroke-width="4.6" stroke-linecap="round"/>'
    '<path d="M4 -20L6.4 -13.4L13 -11L6.4 -8.6L4 -2L1.6 -8.6L-5 -11L1.6 -13.4Z" fill="currentColor"/>',
    "orchard": '<path d="M-16 -2H16C15 9 8 16 0 16C-8 16 -15 9 -16 -2ZM0 -1V12M0 -1L-9 8M0 -1L9 8" fill="none" '
    'stroke="currentColor" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"/>'
    '<path d="M-2 -6C-2 -14 5 -18 15 -18C15 -11 9 -6 -2 -6Z" fill="currentColor"/>',
    "velvet": '<path d="M-18 -16H-7.5L-4 -6H-14.2ZM7.5 -16H18L14.2 -6H4ZM-8.4 -3H1.4L4 4L6.6 -3H16.4L13.3 '
    '5H-5.3ZM-11.2 8H5.2L2 17H-8Z" fill="currentColor"/>',
    "comet": '<path d="M17 -16L2 8L-8 -2L1 -15Z" fill="currentColor"/>'
    '<path d="M17 -16L2 8L16 0Z" fill="currentColor" opacity=".6"/>'
    '<path d="M-12 4L-18 18M-5 9L-10 18M-15 -3L-18 4" stroke="currentColor" stroke-width="3.4" fill="none" '
    'stroke-linecap="round"/>',
    "lantern": '<path d="M-7 -12H7C17 -7 17 9 7 14H-7C-17 9 -17 -7 -7 -12Z" fill="currentColor" opacity=".62"/>'
    '<path d="M-3 -12H3C8 -7 8 9 3 14H-3C-8 9 -8 -7 -3 -12Z" fill="currentColor"/>'
    '<path d="M0 -19V-14M0 16V20M-6 -13H6M-6 15H6" stroke="currentColor" stroke-width="3.2" fill="none" '
    'stroke-linecap="round"/>',
}


# sheen: on dark hair; rim: light from the left and from the right; skies: from top to bottom; the last two: accents
GROUP = {
    "aurora": dict(
        name="Aurora Nine",
        sheen="#4FA8FF",
        rim=("#35D0FF", "#B06BFF"),
        skies=[("#0B1440", "#2B2A8C", "#0F6E8C"), ("#101040", "#4A2A9A", "#2A6FB8"), ("#07203F", "#0F4F7A", "#2FA58C")],
        colour="#4BE3C0",
        second="#8C6BFF",
    ),
    "orchard": dict(
        name="Neon Orchard",
        sheen="#FF7AC8",
        rim=("#C6F24A", "#FF4F9A"),
        skies=[("#2E0F4A", "#8A1F72", "#FF6F86"), ("#3A0E46", "#C22A7A", "#FFA07A"), ("#1E1450", "#6A2A9A", "#F05AA8")],
        colour="#C6F24A",
        second="#FF4F9A",
    ),
    "velvet": dict(
        name="Velvet Static",
        sheen="#E06A9A",
        rim=("#FF5D7D", "#6FA8FF"),
        skies=[("#1A0820", "#6A0F33", "#B01E4A"), ("#120A24", "#3F1248", "#8A1E5A"), ("#200818", "#8A1430", "#D8453F")],
        colour="#FF5D7D",
        second="#F5F3FF",
    ),
    "comet": dict(
        name="Paper Comet",
        sheen="#8FA8FF",
        rim=("#FFC08A", "#5C8BFF"),
        skies=[("#16246E", "#4A55C8", "#FF9A6A"), ("#1B2F8A", "#3F7AE0", "#FFD08A"), ("#2A1F6E", "#7A4AB8", "#FF8A7A")],
        colour="#FFE9C4",
        second="#FF9A4A",
    ),
    "lantern": dict(
        name="Thirteen Lanterns",
        sheen="#FFA860",
        rim=("#FFC94A", "#3FD0C0"),
        skies=[("#140F34", "#4A1D4A", "#C2502E"), ("#0F1C3A", "#1F4A5A", "#C87A32"), ("#1C1030", "#6A1F3A", "#F08A3A")],
        colour="#FFC94A",
        second="#FF6A3D",
    ),
}
