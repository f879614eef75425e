/*
 * Holds the shadow values that end up as custom properties in the stylesheet. A string serves both
 * themes, while a pair has the light value first and the dark one second. The small helpers build
 * such pairs from an offset and percentages, so that the table states only what differs from one
 * shadow to the next.
 */
import { ink, palette, sheer, white } from "./palette";
import type { ThemedValue } from "./theme-colors";

/**
 * A reference rather than a colour: it takes its value from the theme in force, so the edges below
 * need no pair.
 */
const line = "var(--border-basic-secondary)";
/**
 * An inset shadow without blur draws a line one pixel thick inside the box. A positive offset puts
 * it at the top or left, a negative one at the bottom or right.
 */
const edge = {
  top: `inset 0 1px 0 0 ${line}`,
  bottom: `inset 0 -1px 0 0 ${line}`,
  left: `inset 1px 0 0 0 ${line}`,
  right: `inset -1px 0 0 0 ${line}`,
};

const shade = (percent: number) => sheer("#000000", percent);
/**
 * Tints with ink in the light theme and with black in the dark one. In this table the dark
 * percentage is the higher one, as in 16 and 56 for the pop-over.
 */
const soft = (offset: string, light: number, dark: number): ThemedValue => [
  `${offset} ${sheer(ink, light)}`,
  `${offset} ${shade(dark)}`,
];
/**
 * The dark theme gets a lighter purple and 8 points more: 22 becomes 30. A percentage of 0 becomes
 * 8 there, which stays unseen in the start and end steps because their shadow has no offset, blur
 * or spread.
 */
const glow = (spread: string, percent: number): ThemedValue => [
  `${spread} ${sheer(palette.purple[500], percent)}`,
  `${spread} ${sheer(palette.purple[400], percent + 8)}`,
];

/** A dark tooltip stands out by its border. */
const onlyInLight = (offset: string): ThemedValue => [`${offset} ${sheer(ink, 14)}`, "initial"];

export const shadows = {
  "shadow-float": [`0 2px 6px 0 ${sheer(ink, 20)}`, `0 2px 6px 0 ${shade(50)}, inset 0 0 0 1px ${sheer(white, 14)}`],
  "shadow-pop-over": soft("0 6px 20px 0", 16, 56),
  "shadow-modal": soft("0 10px 50px 0", 26, 70),
  "shadow-side-navigation": soft("4px 0 16px 0", 10, 45),
  "shadow-message-box": soft("0 0 8px 0", 10, 40),
  "shadow-dragging": [
    `0 0 0 4px ${sheer(palette.blue[500], 14)}, 0 6px 16px 0 ${sheer(ink, 18)}, 0 0 0 1px ${palette.blue[400]}`,
    `0 0 0 4px ${sheer(palette.blue[400], 22)}, 0 6px 16px 0 ${shade(55)}, 0 0 0 1px ${palette.blue[400]}`,
  ],

  "shadow-tooltip": onlyInLight("0 1px 10px 0"),
  "shadow-tooltip-arrow": onlyInLight("0 1px 4px 0"),
  "shadow-tooltip-arrow-top": onlyInLight("0 -2px 4px -1px"),
  "shadow-tooltip-arrow-bottom": onlyInLight("0 2px 4px -1px"),
  "shadow-tooltip-arrow-left": onlyInLight("-2px 0 4px -1px"),
  "shadow-tooltip-arrow-right": onlyInLight("2px 0 4px -1px"),

  "shadow-focus": [
    `0 0 0 1px var(--background-01), 0 0 0 3px ${palette.blue[500]}`,
    `0 0 0 1px var(--background-01), 0 0 0 3px ${palette.blue[300]}`,
  ],
  "focus-ring-inner": "inset 0 0 0 2px var(--action-primary-default)",
  "state-active-field": [`0 0 0 4px ${sheer(palette.blue[500], 14)}`, `0 0 0 4px ${sheer(palette.blue[400], 22)}`],

  "shadow-divider-top": edge.top,
  "shadow-divider-bottom": edge.bottom,
  "shadow-divider-left": edge.left,
  "shadow-divider-right": edge.right,
  "shadow-divider-top-left": `${edge.top}, ${edge.left}`,
  "shadow-divider-top-right": `${edge.top}, ${edge.right}`,
  "shadow-divider-bottom-left": `${edge.bottom}, ${edge.left}`,
  "shadow-divider-bottom-right": `${edge.bottom}, ${edge.right}`,

  "shadow-fixed-left": soft("6px 0 8px -4px", 14, 45),
  "shadow-fixed-right": soft("-6px 0 8px -4px", 14, 45),
  "shadow-fixed-top": soft("0 6px 8px -4px", 14, 45),
  "shadow-fixed-bottom": soft("0 -6px 8px -4px", 14, 45),

  "shadow-tour-animation": [`0 0 0 0 ${sheer(palette.blue[500], 50)}`, `0 0 0 0 ${sheer(palette.blue[400], 60)}`],
  "shadow-tour-animation-end": [
    `0 0 0 12px ${sheer(palette.blue[500], 0)}`,
    `0 0 0 12px ${sheer(palette.blue[400], 0)}`,
  ],
  "shadow-ai-copilot-animation-start": glow("0 0 0 0", 0),
  "shadow-ai-copilot-animation-medium1": glow("0 0 8px 1px", 22),
  "shadow-ai-copilot-animation-medium2": glow("0 0 16px 2px", 32),
  "shadow-ai-copilot-animation-medium3": glow("0 0 8px 1px", 22),
  "shadow-ai-copilot-animation-end": glow("0 0 0 0", 0),
  "shadow-ai-other-float": glow("0 2px 10px 0", 24),
  "shadow-ai-other-active-field": glow("0 0 0 4px", 16),
  "shadow-ai-chats": glow("0 4px 20px 0", 16),
} satisfies Record<string, ThemedValue>;
