/** Whether the key writes a character where there is a text field. */
export const isTextKey = ({ key, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean =>
  // AltGr counts as Ctrl with Alt on some systems.
  key.length === 1 && !metaKey && (altKey || !ctrlKey);
