/*
 * Shows how a customer stands against the qualification criteria: a rosette with a dated tooltip,
 * or an info button whose tooltip offers to mark them as qualified. `getQualificationState`
 * reduces the facts to a state, and that state picks the branch, the icon and the wording. The
 * offer sends a request to recompute the customer's segments; it keeps no verdict of its own, so
 * what is shown changes when new facts come in as props.
 */
import { type KeyboardEvent, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Info } from "@/icons/lib/Info";
import { RosetteDiscountCheck } from "@/icons/lib/RosetteDiscountCheck";
import { RosetteDiscountCheckFilled } from "@/icons/lib/RosetteDiscountCheckFilled";
import { track } from "@/services/analytics/analytics.instance";
import { useRecomputeCustomerSegments } from "@/services/customer-data/segments/recompute-memberships";
import styles from "./FieldCards.module.css";
import { getQualificationState, type QualificationFacts } from "./qualification-state";

/**
 * Hover and focus are tracked apart and either one keeps the tooltip open, so a pointer that
 * leaves doesn't close it for a keyboard user. Without a customer id the offer still shows, but
 * its button is disabled.
 */
function MayQualifyIndicator({ customerId, date }: { customerId?: string; date: string }) {
  const [isHovered, setIsHovered] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);
  const trigger = useRef<HTMLButtonElement>(null);
  const action = useRef<HTMLButtonElement>(null);
  // The click is tracked once the request succeeds, so a failed attempt leads to a toast and no
  // event.
  const { mutate, isPending } = useRecomputeCustomerSegments({
    onSuccess: () => track().markAsQualifiedClicked({}),
    onError: () => showToast({ kind: "error", content: "Couldn't mark the customer as qualified. Try again." }),
  });

  // The tooltip is in a portal, so the tab order wouldn't lead into it or back.
  function moveFocus(event: KeyboardEvent): void {
    const isInTooltip = event.target === action.current;
    // Shift+Tab on the trigger is left to the browser, as it leads away from the tooltip. So is
    // Tab when the button inside is disabled or not mounted, since it couldn't take the focus.
    if (event.key !== "Tab" || !customerId || !action.current || (!isInTooltip && event.shiftKey)) return;
    // Focus moves before the browser acts on the key. On Tab from the tooltip, the browser's own
    // step therefore starts at the trigger; on Shift+Tab that step is cancelled and focus stays on
    // the trigger.
    (isInTooltip ? trigger : action).current?.focus();
    // Tab from the tooltip goes on to what follows the trigger.
    if (!isInTooltip || event.shiftKey) event.preventDefault();
  }

  // Escape has to end the focus state too, or the tooltip would stay open while the trigger has
  // focus. Other reasons end just the hover.
  function close(reason?: string): void {
    setIsHovered(false);
    if (reason === "escape-key") setHasFocus(false);
  }

  // React passes events from a portal up its own tree, so clicks on either button are stopped here
  // before they reach handlers around the indicator. When focus moves between the buttons, blur
  // comes before focus, and `hasFocus` ends up true.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only follows the events of the two buttons, through the portal.
    <span
      onKeyDown={moveFocus}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
      onClick={(event) => event.stopPropagation()}
    >
      <Tooltip
        placement="bottom"
        portal
        hoverOffDelay={200}
        isVisible={isHovered || hasFocus}
        onOpen={() => setIsHovered(true)}
        onClose={close}
        triggerRenderer={
          <Button
            ref={trigger}
            kind="plain"
            size="xs"
            icon={<Icon source={Info} size="small" color={DesignToken.ContentBasicInfo} />}
            aria-label="May meet the new criteria"
          />
        }
      >
        <div className={styles.offer}>
          <TooltipInfo
            title="May meet the new criteria"
            text={`The qualification criteria have changed since this customer was checked on ${date}.`}
          />
          <Button
            ref={action}
            size="sm"
            loading={isPending}
            disabled={!customerId}
            onClick={() => customerId && mutate({ customer_id: customerId })}
          >
            Mark as qualified
          </Button>
        </div>
      </Tooltip>
    </span>
  );
}

/** When a customer qualified, or an offer to judge them by the criteria that have changed since. */
export function QualificationDateIndicator({ customerId, ...facts }: QualificationFacts & { customerId?: string }) {
  const state = getQualificationState(facts);
  // There is no state without a verdict or a readable date, nor for a non-member whose criteria
  // are unchanged or known to be unmet.
  if (!state || !facts.qualifiedAt) return null;
  const date = formatDate(facts.qualifiedAt, DateFormat.DateOnlyMedium);
  if (state === "may-qualify") return <MayQualifyIndicator customerId={customerId} date={date} />;

  // The other state left is "qualified-earlier": a member since 1 February, with criteria changed
  // on 1 March that they aren't known to meet.
  const isCurrent = state === "qualified";
  const label = isCurrent ? `Qualified on ${date}` : `Qualified under the previous criteria on ${date}`;
  const icon = (
    <Icon
      source={isCurrent ? RosetteDiscountCheckFilled : RosetteDiscountCheck}
      size="small"
      color={isCurrent ? DesignToken.ContentBasicPositive : DesignToken.ContentBasicSecondary}
    />
  );
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={<Button kind="plain" size="xs" icon={icon} aria-label={label} />}
    >
      {label}
    </Tooltip>
  );
}
