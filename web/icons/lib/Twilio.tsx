/*
 * Fills a ring with four dots inside, centred in a 25 by 25 view box. The ring's inner circle
 * sweeps against the outer one to open a hole, and the dots sweep back the other way to fill
 * again.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Twilio: IconComponent = (props) =>
  renderFilled(
    props,
    "M2.5 12.5a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM5.1 12.5a7.4 7.4 0 1 1 14.8 0 7.4 7.4 0 1 1-14.8 0zM7.9 10a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM12.9 10a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM7.9 15a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM12.9 15a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0z",
    { viewBox: "0 0 25 25", takesTitle: true },
  );
