/*
 * Puts the chat and ticket notification boxes on one page, each in a section with its own
 * permission check, loading skeleton and error message. Because each section has its own content
 * boundary, one can load or fail without taking the other with it.
 */
import { range } from "es-toolkit";
import { type ReactNode, useId } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Heading } from "@/design-system/heading/Heading";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { useNotifications } from "@/services/notifications/use-notifications";
import { Permission } from "@/services/permissions/permissions";
import { ChatNotifications } from "./ChatNotifications";
import styles from "./Notifications.module.css";
import { TicketNotifications } from "./TicketNotifications";

/**
 * Used only to work out how many skeleton rows fit into a section's height.
 */
const ROW_HEIGHT = 56;

interface SectionProps {
  title: string;
  permission: Permission;
  /** Of the loaded box, so that the next section stays in its place. */
  height: number;
  errorText: string;
  children: ReactNode;
}

/**
 * The heading sits outside the content boundary, so it stays visible while the children suspend or
 * after they fail.
 */
function Section({ title, permission, height, errorText, children }: SectionProps) {
  const id = useId();
  const error = (
    <Alert kind="error">
      {errorText} <br /> Please try again later, or contact support if the issue persists.
    </Alert>
  );
  // Rounding down keeps the rows within the box: a height of 436 gives 7 rows, and 58 gives 1.
  const skeleton = (
    <div role="status" aria-label="Loading" className={styles.box} style={{ height }}>
      {range(Math.floor(height / ROW_HEIGHT)).map((row) => (
        <div key={row} className={styles.row}>
          <SkeletonText animated width="40%" />
        </div>
      ))}
    </div>
  );
  return (
    <RestrictAccess featurePermission={permission}>
      <section aria-labelledby={id} className={styles.section}>
        <Heading as="h2" size="xs" id={id}>
          {title}
        </Heading>
        <ContentBoundary fallback={error} loadingFallback={skeleton}>
          {children}
        </ContentBoundary>
      </section>
    </RestrictAccess>
  );
}

export function NotificationSettings() {
  // Read once here and handed to both sections, so they work from the same permission state and
  // the same browser setting.
  const browser = useNotifications();
  return (
    <>
      <Section
        title="Chats"
        permission={Permission.MessagingModuleAccess}
        height={436}
        errorText="We couldn’t load chat notification settings."
      >
        <ChatNotifications browser={browser} />
      </Section>
      <Section
        title="Tickets"
        permission={Permission.TicketingModuleAccess}
        height={58}
        errorText="We couldn't load ticket notification settings."
      >
        <TicketNotifications browser={browser} />
      </Section>
    </>
  );
}
