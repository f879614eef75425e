// Written by scripts/icons.mjs.
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two angled bands and a circle, each in its own fixed blue. The circle has radius 2.443 and both
 * bands curve round the same centre with arcs of radius 2.86, which leaves a gap of about 0.42
 * units. Change either radius and the gap changes too.
 */
export const GoogleTagManagerColored: IconComponent = (props) =>
  renderIcon(props, <><path d="M12.003 2a2.5 2.5 0 0 0-1.768 4.268l5.721 5.721l-3.705 3.784l1.454 1.53a2.86 2.86 0 0 1 .583 .616l.01 .009l-.001 .002a2.86 2.86 0 0 1 .508 1.628a2.86 2.86 0 0 1-.075 .65l6.458-6.373c.026-.024 .056-.042 .082-.067c.019-.019 .032-.043 .05-.063a2.495 2.495 0 0 0-.05-3.472l-7.5-7.5A2.492 2.492 0 0 0 12.003 2z" fill="#8AB4F8" fillRule="evenodd" /><path d="M9.192 3.777L2.733 10.174a2.498 2.498 0 0 0 0 3.532l6.417 6.458a2.86 2.86 0 0 1-.064-.608a2.86 2.86 0 0 1 2.859-2.859a2.86 2.86 0 0 1 .688 .084l-4.603-4.842l3.643-3.644l-1.733-1.733c-.753-.753-.994-1.819-.748-2.785z" fill="#4285F4" fillRule="evenodd" /><path d="M11.945 17.114a2.443 2.443 0 0 0-2.443 2.443A2.443 2.443 0 0 0 11.945 22a2.443 2.443 0 0 0 2.443-2.443a2.443 2.443 0 0 0-2.443-2.443z" fill="#246FDB" fillRule="evenodd" /></>);
