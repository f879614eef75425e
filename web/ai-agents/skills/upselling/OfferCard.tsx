import type { ReactNode } from "react";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import styles from "./Upselling.module.css";

interface OfferCardProps {
  title: string;
  /** Where the store's owner changes it. */
  href: string | undefined;
  status: ReactNode;
  /** Shown in place of the content after a failure. */
  errorMessage?: string | false;
  onRetry: () => void;
  children: ReactNode;
}

/** Something in the store that an AI agent can offer. */
export const OfferCard = ({ title, href, status, errorMessage, onRetry, children }: OfferCardProps) => (
  <section aria-label={title} className={styles.offer}>
    <div className={styles.heading}>
      <Text bold>{href ? <ExternalLink href={href}>{title}</ExternalLink> : title}</Text>
      {status}
    </div>
    {errorMessage ? (
      <Text as="div" role="alert" className={styles.error}>
        {errorMessage} <LinkButton onClick={onRetry}>Try again</LinkButton>
      </Text>
    ) : (
      children
    )}
  </section>
);
