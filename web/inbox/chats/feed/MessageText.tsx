import { lazy, Suspense } from "react";
import { isSoleEmoji } from "./is-sole-emoji";
import styles from "./MessageText.module.css";

const RichText = lazy(async () => ({ default: (await import("@/design-system/rich-text/RichText")).RichText }));

interface MessageTextProps {
  text: string;
  formatting?: unknown;
}

/** The words of a message. Plain text stays as it was typed, whatever it looks like. */
export function MessageText({ text, formatting }: MessageTextProps) {
  const plainText = <div className={isSoleEmoji(text) ? styles["sole-emoji"] : styles.plain}>{text}</div>;
  if (formatting !== "commonmark") return plainText;
  return (
    <Suspense fallback={plainText}>
      <div className="rich-text-container">
        <RichText>{text}</RichText>
      </div>
    </Suspense>
  );
}
