/*
 * Checks that closing a session cuts its editor off from the shared one, in both directions.
 */
import { $getRoot, createEditor } from "lexical";
import { expect, test, vi } from "vitest";
import { createEditorSession } from "./editor-session";
import { $setText, getEditorText } from "./editor-text";

test("a closed session can't write to the shared editor, read from it or subscribe to it", () => {
  const shared = createEditor();
  const { editor, close } = createEditorSession(shared);
  const onText = vi.fn();
  editor.registerTextContentListener(onText);
  editor.update(() => $setText("For Ann"), { discrete: true });
  expect(getEditorText(shared)).toBe("For Ann");

  close();
  // Written through the shared editor itself, which stays usable; the listener registered through
  // the session must miss it.
  shared.update(() => $setText("For Ben"), { discrete: true });
  editor.update(() => $setText("A late suggestion for Ann"), { discrete: true });
  expect(getEditorText(shared)).toBe("For Ben");
  // Covers both ways of reading, through the editor state and through `read`, as the session
  // handles them separately.
  expect([getEditorText(editor), editor.read(() => $getRoot().getTextContent())]).toEqual(["For Ann", "For Ann"]);
  expect(onText.mock.calls).toEqual([["For Ann"]]);
});
