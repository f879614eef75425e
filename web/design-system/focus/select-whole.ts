import type { FocusEvent, MouseEvent } from "react";

/** For a box whose few digits are replaced as a whole, however often it is clicked before. */
export const selectWhole = {
  onFocus: ({ target }: FocusEvent<HTMLInputElement>) => target.select(),
  onMouseUp(event: MouseEvent<HTMLInputElement>) {
    // The browser would place the caret now.
    event.preventDefault();
    event.currentTarget.select();
  },
};
