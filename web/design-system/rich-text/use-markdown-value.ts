import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { SKIP_DOM_SELECTION_TAG } from "lexical";
import { useEffect, useEffectEvent, useRef } from "react";
import { exportEditorMarkdown, importMarkdownIntoEditor } from "./editor-markdown";

const LOADED = "loaded-value";

/**
 * Keeps the editor and the parent's markdown in sync. Loading a value reports no change, and typing triggers no reload.
 */
export function useMarkdownValue(value: string, onChange: (markdown: string) => void): void {
  const [editor] = useLexicalComposerContext();
  const report = useEffectEvent(onChange);
  /** The last markdown exchanged, since the same content can be serialized in several ways. */
  const exchanged = useRef<string>(undefined);
  const lastValue = useRef(value);

  useEffect(() => {
    exchanged.current ??= editor.read(exportEditorMarkdown);
    return editor.registerUpdateListener(({ editorState, dirtyElements, dirtyLeaves, tags }) => {
      if (dirtyElements.size === 0 && dirtyLeaves.size === 0) return;
      const markdown = editorState.read(exportEditorMarkdown);
      if (markdown === exchanged.current) return;
      exchanged.current = markdown;
      if (!tags.has(LOADED)) report(markdown);
    });
  }, [editor]);

  useEffect(() => {
    if (value === lastValue.current) return;
    lastValue.current = value;
    if (value === exchanged.current) return;
    editor.update(() => importMarkdownIntoEditor(value), { tag: [LOADED, SKIP_DOM_SELECTION_TAG] });
  }, [editor, value]);
}
