import type { EditorState } from "lexical";
import { useRef, useState } from "react";
import { convertToMarkdown } from "@/composer/article/convert-markdown";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";

/**
 * The text of an `ArticleEditor`, compared with what is saved. A long text takes long to convert, so that `text` is as
 * of the last pause in typing.
 */
export function useMarkdownDraft(initial: string) {
  const [text, setText] = useState(initial);
  const [isTyping, setIsTyping] = useState(false);
  const [baseline, setBaseline] = useState(initial);
  const saved = useRef(initial);
  const state = useRef<EditorState>(undefined);

  /** The current text. */
  const read = () => (state.current ? convertToMarkdown(state.current) : saved.current);
  const settle = useDebouncedCallback(() => {
    setText(read());
    setIsTyping(false);
  }, 200);
  return {
    text,
    read,
    handleChange(next: EditorState) {
      state.current = next;
      setIsTyping(true);
      settle();
    },
    isChanged: isTyping || text !== baseline,
    /** Like `isChanged`, but current between renders too. */
    hasChanges: () => read() !== saved.current,
    markSaved(sent: string) {
      saved.current = sent;
      setBaseline(sent);
    },
  };
}
