import { useRef, useState } from "react";

/** Gets the new text, and the one with which an edit began. Resolves to false if it couldn't be saved. */
export type SaveText = (text: string, opened?: string) => unknown;

/** Keeps a text that couldn't be saved, so that the next edit of its `InlineEdit` starts with it. */
export function useRefusedText(onSave: SaveText | undefined) {
  const [refused, setRefused] = useState<string>();
  const newest = useRef<unknown>(undefined);
  return {
    async save(text: string, opened?: string): Promise<void> {
      setRefused(undefined);
      const result = onSave?.(text, opened);
      newest.current = result;
      if ((await result) === false && newest.current === result) setRefused(text);
    },
    /** For the `InlineEdit`. */
    keeper: { draft: refused, onCancel: () => setRefused(undefined) },
  };
}
