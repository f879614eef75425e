/*
 * Cuts a list of addresses to what fits in its row. A second copy of the pill and of every address
 * is rendered only to be measured; as it doesn't depend on what is shown, all widths are still
 * known when the row grows again. Each resize of the row's value counts afresh, and other
 * addresses start the observation anew.
 */
import { useEffect, useRef, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { Pill } from "@/design-system/pill/Pill";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./RecipientsBar.module.css";

/** All, if they fit; else as many as leave room for the pill, but at least one. */
function countFitting(widths: number[], pillWidth: number, available: number): number {
  // Widths of 100, 80 and 60 end at 100, 180 and 240. With 200 available they don't all fit, and
  // with a pill of 30 only the first does (130, then 210), so one is shown beside "+2". With 90
  // available not even that fits, but one is shown regardless.
  let total = 0;
  const ends = widths.map((width) => {
    total += width;
    return total;
  });
  return total <= available ? widths.length : Math.max(1, ends.filter((end) => end + pillWidth <= available).length);
}

/** One line of e-mail addresses; those that don't fit are listed in a pill's tooltip. */
export function OtherRecipients({ emails }: { emails: string[] }) {
  const valueRef = useRef<HTMLDivElement>(null);
  const copiesRef = useRef<HTMLDivElement>(null);
  // Until the first measurement all addresses are shown and no pill.
  const [count, setCount] = useState(Number.POSITIVE_INFINITY);
  // The caller may pass a new array at each render; a string changes only when the addresses do.
  const emailsKey = emails.join("|");

  // biome-ignore lint/correctness/useExhaustiveDependencies: other addresses have other widths.
  useEffect(
    () =>
      sharedResizeObserver.observe(valueRef.current, ({ width }) => {
        // Relies on the order of the copies: the pill comes first, then the addresses. The copied
        // pill shows the number of all addresses, so it has at least as many digits as the real
        // one.
        const [pillWidth = 0, ...widths] = [...(copiesRef.current?.children ?? [])].map((copy) => copy.clientWidth);
        setCount(countFitting(widths, pillWidth, width));
      }),
    [emailsKey],
  );

  const shown = emails.slice(0, count);
  const hidden = emails.slice(count);
  return (
    <div className={styles.row}>
      <span className={styles.label}>Other recipients:</span>
      <div ref={valueRef} className={styles.value} data-testid="other-recipients-value">
        {shown.length > 1 && <span>{shown.slice(0, -1).join(", ")},&nbsp;</span>}
        <OverflowTooltipText text={shown.at(-1) ?? ""} tooltip={{ placement: "top" }} />
        {hidden.length > 0 && (
          <Tooltip
            kind="invert"
            placement="top"
            portal
            triggerClassName={styles.overflow}
            triggerRenderer={<Pill size="sm" value={`+${hidden.length}`} tabIndex={0} />}
          >
            {hidden.map((email) => (
              <div key={email}>{email}</div>
            ))}
          </Tooltip>
        )}
      </div>
      <div className={styles.measure} aria-hidden>
        <div ref={copiesRef} className={styles.copies}>
          <Pill size="sm" value={`+${emails.length}`} />
          {emails.map((email) => (
            <span key={email} className={styles.label}>
              {email},&nbsp;
            </span>
          ))}
        </div>
      </div>
    </div>
  );
}
