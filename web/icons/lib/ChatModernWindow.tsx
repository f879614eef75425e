// Written by scripts/icons.mjs.
import { filledIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChatModernWindow: IconComponent = filledIcon("M20.25 3.75H3.75A1.5 1.5 0 0 0 2.25 5.25V18.75a1.5 1.5 0 0 0 1.5 1.5H20.25a1.5 1.5 0 0 0 1.5-1.5V5.25A1.5 1.5 0 0 0 20.25 3.75ZM6.375 9A1.125 1.125 0 1 1 7.5 7.875 1.125 1.125 0 0 1 6.375 9Zm3.75 0a1.125 1.125 0 1 1 1.125-1.125A1.125 1.125 0 0 1 10.125 9Z");
