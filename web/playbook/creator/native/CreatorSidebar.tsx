/*
 * Draws a titled section with an optional description and close button, used for the list of runs
 * as well as for the inspector panels.
 */
import { type ReactNode, useId } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import styles from "./native-creator.module.css";

interface CreatorSidebarProps {
  /**
   * `list` adds a modifier class to the base style, which `card` uses as it is.
   */
  variant: "card" | "list";
  title: string;
  description?: string;
  /**
   * Without it there is no close button.
   */
  onClose?: () => void;
  children: ReactNode;
}

export function CreatorSidebar({ variant, title, description, onClose, children }: CreatorSidebarProps) {
  // Names the section after its heading. The id must be unique, as the list of runs and an
  // inspector can be open together.
  const titleId = useId();
  return (
    <section
      aria-labelledby={titleId}
      className={classNames(styles.sidebar, variant === "list" && styles["sidebar--list"])}
    >
      <div className={styles.sidebar__header}>
        <Heading as="h2" size="xs" id={titleId}>
          {title}
        </Heading>
        {onClose && <Button kind="plain" size="xs" icon={Close} aria-label="Close" onClick={onClose} />}
      </div>
      {description && <Text as="div">{description}</Text>}
      <div className={styles.sidebar__body}>{children}</div>
    </section>
  );
}
