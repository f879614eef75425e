/*
 * Shows a button that opens a popover with details of a source. The caller supplies the rows and
 * decides about deletion: the delete button exists only if a handler is passed, and clicking it
 * just calls that handler. No state is kept here, neither for the rows nor for the deletion.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Popover } from "@/design-system/popover/Popover";
import { Delete } from "@/icons/lib/Delete";
import { Info } from "@/icons/lib/Info";
import styles from "./SourceDetailsPopover.module.css";

interface SourceDetailsPopoverProps {
  /** `SourceDetailsRow`s. */
  children: ReactNode;
  /** Absent for who may not delete the source. */
  onDelete?: () => void;
}

/** What there is to know about a source beside its content. */
export function SourceDetailsPopover({ children, onDelete }: SourceDetailsPopoverProps) {
  // The children land directly in a `dl`, so they have to render groups of `dt` and `dd`; other
  // elements would make the list invalid HTML.
  return (
    <Popover
      ariaLabel="Source details"
      placement="bottom-end"
      offsetSize={4}
      portal
      triggerRenderer={
        <Button kind="plain" size="sm" icon={Info}>
          Source details
        </Button>
      }
    >
      <div className={styles.details}>
        <header className={styles.details__header}>
          <Heading as="h2" size="xs">
            Source details
          </Heading>
          {onDelete && (
            <Button kind="plain" size="xs" icon={Delete} className={styles.details__delete} onClick={onDelete}>
              Delete source
            </Button>
          )}
        </header>
        <dl className={styles.details__rows}>{children}</dl>
      </div>
    </Popover>
  );
}
