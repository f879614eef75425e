import type { ReactNode } from "react";
import { Text } from "@/design-system/text/Text";
import { safeLink } from "@/foundation/links/safe-link";
import type { RichMessageElement } from "@/services/agent-chat/chat.types";
import styles from "./RichCard.module.css";

interface RichCardProps {
  element: RichMessageElement;
  /** Shown on top of the image. */
  label?: ReactNode;
  children?: ReactNode;
}

/** A card as the customer received it. Only they can press its buttons, so these render as text. */
export function RichCard({ element: { title, subtitle, image, buttons = [] }, label, children }: RichCardProps) {
  const src = safeLink(image?.url);
  return (
    <div className={styles.card}>
      {src && <img className={styles.image} src={src} alt={image?.alternative_text ?? ""} loading="lazy" />}
      {label && <div className={styles.label}>{label}</div>}
      <div className={styles.texts}>
        {title && <Text bold>{title}</Text>}
        {subtitle && (
          <Text size="sm" className={styles.subtitle}>
            {subtitle}
          </Text>
        )}
      </div>
      {children}
      {buttons.map((button) => (
        <Text key={button.postback_id ?? button.text} as="div" size="sm" semiBold className={styles.button}>
          {button.text}
        </Text>
      ))}
    </div>
  );
}
