/*
 * Watches for a "#" phrase directly before the caret and tells one listener when it appears,
 * changes or ends. The phrase is worked out anew from the selection at each editor change, and the
 * functions that delete a leftover "#" use the same search. The object put on the editor also
 * holds a switch that decides who gets the arrow keys.
 */
import { type Editor, Node, Path, Range, Transforms } from "slate";
import { createCannedResponsePattern } from "../canned-responses/canned-response-pattern";

const TRIGGER = createCannedResponsePattern(String.raw`[^\s#]*`);
const ARROW_KEYS = ["ArrowUp", "ArrowDown", "ArrowLeft", "ArrowRight"];

function findTrigger(editor: Editor): { phrase: string; range: Range } | null {
  const { selection } = editor;
  if (!selection || Range.isExpanded(selection)) return null;
  const { path, offset } = selection.anchor;
  const phrase = TRIGGER.exec(Node.leaf(editor, path).text.slice(0, offset))?.[1];
  if (phrase === undefined) return null;
  // Steps back over the phrase and its "#": in "Hi #re" with the caret at 6, the phrase has 2
  // characters and the range starts at 3.
  return { phrase, range: { anchor: { path, offset: offset - phrase.length - 1 }, focus: { path, offset } } };
}

/** A "#" alone has opened the picker, and is no text. Returns whether there was one. */
export function removeBareTrigger(editor: Editor): boolean {
  const trigger = findTrigger(editor);
  if (trigger?.phrase !== "") return false;
  Transforms.delete(editor, { at: trigger.range });
  return true;
}

/** Before a message is sent. A "#" in front of a number is text. */
export function removeUnusedTrigger(editor: Editor): void {
  const caret = editor.selection?.anchor;
  // Reads from the caret to the end of its parent element, so a number in a neighbouring leaf
  // counts, too.
  const behind = caret ? editor.string({ anchor: caret, focus: editor.end(Path.parent(caret.path)) }) : "";
  if (!/^\d/.test(behind)) removeBareTrigger(editor);
}

/** Notifies a listener while a "#" phrase is at the caret. */
export function withCannedResponses(editor: Editor): Editor {
  let listener: ((isActive: boolean, phrase?: string) => void) | undefined;
  let lastPhrase: string | undefined;
  let isNavigationEnabled = true;

  editor.cannedResponses = {
    setListener(newListener) {
      listener = newListener;
    },
    clearListener() {
      listener = undefined;
    },
    getRange: () => findTrigger(editor)?.range ?? null,
    setNavigationEnabled(isEnabled) {
      isNavigationEnabled = isEnabled;
    },
    isNavigationEnabled: () => isNavigationEnabled,
    preventArrowKeysWhenSelectingCannedResponse(event) {
      if (isNavigationEnabled || !ARROW_KEYS.includes(event.key)) return false;
      event.preventDefault();
      event.stopPropagation();
      return true;
    },
  };

  const { onChange } = editor;
  editor.onChange = (options) => {
    onChange(options);
    const phrase = findTrigger(editor)?.phrase;
    // Moving the caret elsewhere causes no call. A lone "#" gives "", which differs from undefined
    // and so does notify.
    if (phrase === lastPhrase) return;
    lastPhrase = phrase;
    listener?.(phrase !== undefined, phrase);
  };
  return editor;
}
