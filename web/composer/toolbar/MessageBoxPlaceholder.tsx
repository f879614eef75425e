import { useMemo } from "react";
import { PlaceholderVariants } from "./PlaceholderVariants";

interface MessageBoxPlaceholderProps {
  /** A text, which loses its last sentences when space is short, or wordings from the longest to the shortest. */
  placeholder: string | readonly string[];
}

function shorten(text: string): string[] {
  const sentences = text.split(/(?<=[.!?])\s+/);
  return sentences.map((_, dropped) => sentences.slice(0, sentences.length - dropped).join(" "));
}

export function MessageBoxPlaceholder({ placeholder }: MessageBoxPlaceholderProps) {
  const variants = useMemo(() => (typeof placeholder === "string" ? shorten(placeholder) : placeholder), [placeholder]);
  return <PlaceholderVariants variants={variants} />;
}
