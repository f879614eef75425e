/*
 * Shows how long the article's markdown is against a limit, and stays hidden below a threshold. It
 * counts once at mounting and again after changes to the content.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { debounce } from "es-toolkit";
import { useEffect, useState } from "react";
import { Text } from "@/design-system/text/Text";
import styles from "./ArticleToolbar.module.css";
import { convertToMarkdown } from "./convert-markdown";

interface CharacterCountProps {
  max: number;
  threshold?: number;
}

/**
 * Groups the digits, so 12000 reads "12,000".
 */
const formatCount = (count: number) => count.toLocaleString("en-US");

/** Counts the markdown, which is what gets saved. */
export function CharacterCount({ max, threshold = 0 }: CharacterCountProps) {
  const [editor] = useLexicalComposerContext();
  const [count, setCount] = useState(() => convertToMarkdown(editor.getEditorState()).length);
  useEffect(() => {
    // Waits until 200 ms have passed without a change, then reads the state current at that time,
    // as converting on each key would be costly.
    const recount = debounce(() => setCount(convertToMarkdown(editor.getEditorState()).length), 200);
    // Both sets are empty when just the selection moved.
    const stop = editor.registerUpdateListener(({ dirtyElements, dirtyLeaves }) => {
      if (dirtyElements.size > 0 || dirtyLeaves.size > 0) recount();
    });
    // Cancelling drops a count still waiting when the component goes.
    return () => {
      stop();
      recount.cancel();
    };
  }, [editor]);

  // A count equal to the threshold shows.
  if (count < threshold) return null;
  return (
    <Text
      as="span"
      size="sm"
      className={count > max ? styles["toolbar__count--over"] : styles.toolbar__count}
      aria-label={`${formatCount(count)} of ${formatCount(max)} characters`}
    >
      {formatCount(count)}/{formatCount(max)}
    </Text>
  );
}
