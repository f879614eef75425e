export const ACTION_PICKER_TRIGGER = "/";

/** A slash that starts a word. The query may hold spaces, but "1 / 2" and "/usr/bin" are plain text. */
export const ACTION_PICKER_PATTERN = /(?:^|\s)\/((?:[^\s/][^/\n]{0,39})?)$/;

/** Keeps track of the typed trigger while the text around it changes. */
export interface TriggerHold {
  /** Deletes the trigger and its query. */
  remove: () => void;
  release: () => void;
}

/** What the action picker needs of an editor. */
export interface ActionPickerTrigger {
  /** Null while the picker is closed. */
  query: string | null;
  dismiss: () => void;
  hold: () => TriggerHold;
  getRootElement: () => HTMLElement | null;
}
