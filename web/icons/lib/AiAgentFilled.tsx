// Written by scripts/icons.mjs.
import { filledIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const AiAgentFilled: IconComponent = filledIcon("M19.5 13.5a1.479 1.479 0 0 1-.977 1.401L13.688 16.688l-1.781 4.839a1.492 1.492 0 0 1-2.801 0L7.313 16.688l-4.839-1.781a1.492 1.492 0 0 1 0-2.801L7.313 10.313l1.781-4.839a1.492 1.492 0 0 1 2.801 0L13.688 10.313l4.839 1.781A1.479 1.479 0 0 1 19.5 13.5ZM14.25 4.5h1.5V6a.75 .75 0 0 0 1.5 0V4.5h1.5a.75 .75 0 0 0 0-1.5H17.25V1.5a.75 .75 0 0 0-1.5 0V3H14.25a.75 .75 0 0 0 0 1.5Zm8.25 3h-.75V6.75a.75 .75 0 0 0-1.5 0v.75h-.75a.75 .75 0 0 0 0 1.5h.75v.75a.75 .75 0 0 0 1.5 0V9h.75a.75 .75 0 0 0 0-1.5Z", { takesTitle: true });
