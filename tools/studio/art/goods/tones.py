"""The colours that the goods are made of."""

INK, NIGHT, WHITE = "#0B0A1C", "#14122B", "#FFFFFF"
TONE = {  # light, main, deep, dark
    "violet": ("#D9CEFF", "#9B7BFF", "#5A3DE0", "#24125E"),
    "pink": ("#FFC9E0", "#FF4F9A", "#C41C70", "#4A0A38"),
    "gold": ("#FFF3C8", "#FFC94A", "#EE8E2A", "#6A3210"),
    "cyan": ("#D6F8FF", "#35D0FF", "#1478D4", "#0C2B66"),
    "green": ("#D2FFE8", "#4BE39B", "#149A6C", "#083F34"),
    "night": ("#8E8AE8", "#34307E", "#16143F", "#07061C"),
    "white": ("#FFFFFF", "#F3EEFF", "#BDB2E6", "#5F5596"),
    "grey": ("#F1EFFF", "#B7B3E0", "#7470AA", "#2E2B53"),
    "bronze": ("#FFE0BC", "#D08A56", "#8A4A2A", "#3A1A16"),
    "silver": ("#FFFFFF", "#C9D3E6", "#7F8CB0", "#2E3658"),
    "platinum": ("#F2FEFF", "#7FE3F0", "#3A96C8", "#123A66"),
}
GRADE = dict(c="grey", b="green", a="cyan", s="gold", r="pink")  # the tone of each
PRISM = "#FF7DB5", "#FFD36B", "#7BF0C4", "#55CFFF", "#A98BFF"
