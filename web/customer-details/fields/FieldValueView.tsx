import { classNames } from "@/design-system/class-names";
import { Link } from "@/design-system/link/Link";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import styles from "./Fields.module.css";

export interface FieldValueViewProps {
  /** Empty for a field without a value. */
  text: string;
  emptyText?: string;
  /** Must have passed `safeLink`. */
  href?: string | null;
  isMultiline?: boolean;
}

const TOOLTIP = { hoverOnDelay: 800, placement: "top-end" } as const;
const MOST_LINES = 5;

/** The value of a customer field or a ticket field, while it isn't being edited. */
export function FieldValueView({ text, emptyText, href, isMultiline }: FieldValueViewProps) {
  if (!text) return <span className={styles.empty}>{emptyText}</span>;
  return (
    <div className={classNames(styles.value, isMultiline && styles["value--multiline"])}>
      <OverflowTooltipText text={text} lineClamp={isMultiline ? MOST_LINES : undefined} tooltip={TOOLTIP}>
        {href ? (
          <Link
            href={href}
            target="_blank"
            rel="noopener noreferrer"
            // Following the link must not open the editor around it.
            onClick={(event) => event.stopPropagation()}
            onKeyDown={(event) => event.key === "Enter" && event.stopPropagation()}
          >
            {text}
          </Link>
        ) : undefined}
      </OverflowTooltipText>
    </div>
  );
}
