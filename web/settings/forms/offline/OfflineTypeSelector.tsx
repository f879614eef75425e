/*
 * Draws both offline form types as radio cards, with the one in use checked and the other one
 * disabled. The caller passes the type in use; nothing is stored or reported back, and the
 * disabled card explains in a tooltip which setting decides.
 */
import { RadioCard } from "@/design-system/radio-card/RadioCard";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { noop } from "@/foundation/async/noop";
import styles from "../Forms.module.css";

/**
 * With "as const" the types stay literals, so the selected prop accepts just "ticket" or
 * "contact", and a new entry here widens it by itself.
 */
const OPTIONS = [
  {
    type: "ticket",
    label: "Ticket form",
    description: "Customers fill in a form, and you reply by email.",
    tooltipPrefix: "To use the ticket form, let customers chat only while teammates are online",
  },
  {
    type: "contact",
    label: "Contact form",
    description: "Customers write in the chat and leave their contact details.",
    tooltipPrefix: "To use the contact form, let customers send messages at any time",
  },
] as const;

/** Shows which offline form is in use. It can't be changed here. */
export function OfflineTypeSelector({ selected }: { selected: (typeof OPTIONS)[number]["type"] }) {
  return (
    <div role="radiogroup" aria-label="Form type" className={styles["type-selector"]}>
      {OPTIONS.map(({ type, label, description, tooltipPrefix }) => {
        const isSelected = type === selected;
        // Ties the card to its tooltip for screen readers: the ticket card's aria-describedby and
        // the tooltip's id are both "offline-form-type-ticket-tooltip".
        const tooltipId = `offline-form-type-${type}-tooltip`;
        // The outer element carries the role, the state and the label. The RadioCard within is
        // there for its looks: inert keeps it out of the tab order and aria-hidden stops it from
        // being announced a second time.
        const card = (
          // biome-ignore lint/a11y/useSemanticElements: a disabled input can't take the focus that shows the tooltip.
          <div
            key={type}
            role="radio"
            tabIndex={0}
            aria-checked={isSelected}
            aria-disabled={!isSelected}
            aria-label={`${label}. ${description}`}
            aria-describedby={isSelected ? undefined : tooltipId}
            className={styles["type-option"]}
          >
            <div inert aria-hidden="true">
              <RadioCard label={label} checked={isSelected} onCheck={noop}>
                <Text size="sm">{description}</Text>
              </RadioCard>
            </div>
          </div>
        );
        // The selected card has no tooltip, which is also why it gets no aria-describedby above.
        if (isSelected) return card;
        return (
          <Tooltip key={type} id={tooltipId} kind="invert" placement="top" portal triggerRenderer={card}>
            {tooltipPrefix}. You can change that in Chat availability.
          </Tooltip>
        );
      })}
    </div>
  );
}
