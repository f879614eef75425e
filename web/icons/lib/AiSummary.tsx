/*
 * Draws a note with two text bars and two sparks; the note's border is a closed 2-unit band that
 * stops at (12, 3) and (20, 14), leaving the sparks' corner free.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AiSummary: IconComponent = (props) =>
  renderFilled(
    props,
    "M6 3h6a1 1 0 0 1 0 2H6a1 1 0 0 0-1 1v13a1 1 0 0 0 1 1h11a1 1 0 0 0 1-1v-5a1 1 0 0 1 2 0v5a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3zM8 11h4a1 1 0 0 1 0 2H8a1 1 0 0 1 0-2zM8 15h7a1 1 0 0 1 0 2H8a1 1 0 0 1 0-2zM17 2l1 2.7a1.3 1.3 0 0 0 .8.8L21.5 6.5l-2.7 1a1.3 1.3 0 0 0-.8.8L17 11l-1-2.7a1.3 1.3 0 0 0-.8-.8L12.5 6.5l2.7-1a1.3 1.3 0 0 0 .8-.8zM21.5 9.5l.5 1.3.3.3 1.2.4-1.2.5-.3.3-.5 1.2-.5-1.2-.3-.3-1.2-.5 1.2-.4.3-.3z",
  );
