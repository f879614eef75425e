/*
 * Renders one section of account properties as a draggable card, for reading only. Each field
 * passes through two steps: `AccountPropertyValue` deals with blank values and special renderers,
 * and `renderPropertyValue` then formats the rest by type.
 */
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { InlineActions } from "@/design-system/inline-actions/InlineActions";
import { Link } from "@/design-system/link/Link";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { safeLink } from "@/foundation/links/safe-link";
import { CustomerPropertyType } from "@/services/customer-data/customer-properties.types";
import {
  type AccountPropertyField,
  type AccountPropertySection,
  formatPropertyDate,
} from "@/services/customer-data/fields/account-properties";
import { DetailsRow } from "../../panel/DetailsRow";
import { DraggableDetailsCard } from "../../panel/DraggableDetailsCard";
import { getUrlDisplayText } from "../field-values";
import { formatBool } from "../picking-editors";
import styles from "./AccountProperties.module.css";
import { NoValue, ProductBadges } from "./ProductBadges";

/**
 * Keyed by the section's `emptyState`. The text stands above the fields and doesn't replace them,
 * so a section may show both.
 */
const EMPTY_TEXTS = {
  "no-organization": "No organization found for this customer.",
  "no-email": "Add customer email to see organization details.",
};

const TOOLTIP = { placement: "top" } as const;

function renderPropertyValue(value: string, type: CustomerPropertyType) {
  if (type === CustomerPropertyType.Bool) return formatBool(value);
  // A link that `safeLink` turns down leaves `href` empty and falls through to the branch below,
  // where its full value is shown as plain text.
  const href = type === CustomerPropertyType.Link ? safeLink(value) : null;
  if (!href)
    return (
      <OverflowTooltipText
        text={type === CustomerPropertyType.Timestamp ? formatPropertyDate(value) : value}
        tooltip={TOOLTIP}
      />
    );
  // Only the visible text is shortened, while the link keeps the checked address. `bdi` isolates
  // the text's writing direction from what surrounds it.
  const text = getUrlDisplayText(value);
  return (
    <OverflowTooltipText text={text} tooltip={TOOLTIP}>
      <Link href={href} target="_blank" rel="noopener noreferrer">
        <bdi>{text}</bdi>
      </Link>
    </OverflowTooltipText>
  );
}

function AccountPropertyValue({ value, type, renderer }: AccountPropertyField) {
  // Must come first: a missing value or one of spaces shows a dash, and the steps below can rely
  // on having text.
  if (!value?.trim()) return <NoValue />;
  if (renderer === "products") return <ProductBadges value={value} />;
  const content = renderPropertyValue(value, type);
  // Links can be copied even without the "copy" renderer. The button copies the raw value, so a
  // shortened link still yields the whole address.
  if (renderer !== "copy" && type !== CustomerPropertyType.Link) return content;
  return (
    <InlineActions actions={<InlineCopyButton textToCopy={value} tooltipPlacement="top-end" />}>
      {content}
    </InlineActions>
  );
}

/** What our own support workspace knows about a customer's account, or about one of its products. */
export function AccountPropertySectionCard({
  section: { label, fields, emptyState },
}: {
  section: AccountPropertySection;
}) {
  // Rows are keyed by field name, so the names have to be unique within a section.
  return (
    <DraggableDetailsCard label={label}>
      {emptyState && <div className={styles.empty}>{EMPTY_TEXTS[emptyState]}</div>}
      {fields.map((field) => (
        <DetailsRow key={field.name} label={field.label} isCustomLabel>
          <AccountPropertyValue {...field} />
        </DetailsRow>
      ))}
    </DraggableDetailsCard>
  );
}
