/**
 * For an action after which the same place holds another record's button, or one that undoes it: a double click runs it
 * once, and its second click does nothing there.
 */
export const onFirstClick =
  <Event extends { detail: number }>(action: (event: Event) => unknown) =>
  (event: Event): void => {
    if (event.detail < 2) void action(event);
  };
