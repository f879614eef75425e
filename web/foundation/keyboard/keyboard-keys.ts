/** Key values as the browser reports them. */
export const KeyboardKeys = {
  Home: "Home",
  End: "End",
  Esc: "Escape",
  Enter: "Enter",
  Backspace: "Backspace",
  Delete: "Delete",
  Spacebar: " ",
  Tab: "Tab",
  Semicolon: ";",
  Comma: ",",
  ArrowUp: "ArrowUp",
  ArrowDown: "ArrowDown",
  ArrowLeft: "ArrowLeft",
  ArrowRight: "ArrowRight",
  Hash: "#",
  G: "g",
  U: "u",
  R: "r",
} as const;

export const KeyboardKeyCodes = {
  ArrowLeft: 37,
  ArrowUp: 38,
  ArrowRight: 39,
  ArrowDown: 40,
  Backspace: 8,
  C: 67,
  F: 70,
  J: 74,
  K: 75,
  L: 76,
  M: 77,
  N: 78,
  P: 80,
  R: 82,
} as const;

/** The Latin letter on a key, in upper case: `key` is another one where the keyboard writes Greek or Russian. */
export const getLatinLetter = ({ keyCode }: Pick<KeyboardEvent, "keyCode">): string => String.fromCharCode(keyCode);

export const KEY_CODE_LABELS: Record<number, string> = {
  [KeyboardKeyCodes.ArrowLeft]: "←",
  [KeyboardKeyCodes.ArrowUp]: "↑",
  [KeyboardKeyCodes.ArrowRight]: "→",
  [KeyboardKeyCodes.ArrowDown]: "↓",
  [KeyboardKeyCodes.Backspace]: "⌫",
};
