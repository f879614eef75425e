/** What opens above the page and manages its own focus. */
export const LAYERS =
  '[role="dialog"], [role="alertdialog"], [role="menu"], [role="listbox"], [data-floating-ui-portal]';
