/*
 * Gives the flow's pages a common frame, with a header that leads back and a column for the
 * content, and a heading that can end in the website's domain. The pages supply the content and
 * decide what leaving means through onClose.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { PageLayout } from "@/design-system/page/Page";
import styles from "./Flow.module.css";
import { WebsiteFlowHeader } from "./WebsiteFlowHeader";

interface FlowPageProps {
  onClose: () => void;
  /** A narrow column in the middle of the page. */
  centered?: boolean;
  children: ReactNode;
}

/** The frame of every page of the installation flow. */
export function FlowPage({ onClose, centered = false, children }: FlowPageProps) {
  // The header renders nothing where the flow's context hides it, so a host can supply its own.
  const header = <WebsiteFlowHeader title="Add website widget" label="Back" onClose={onClose} />;
  return (
    <PageLayout header={header}>
      <div className={classNames(styles.step, centered && styles["step--centered"])}>{children}</div>
    </PageLayout>
  );
}

export function FlowHeading({ domain, children }: { domain?: string; children: ReactNode }) {
  return (
    <Heading as="h2" size="md" className={styles.heading}>
      {children} {domain && <span className={styles.domain}>{domain}</span>}
    </Heading>
  );
}
