/*
 * Puts the deadline for reconnecting channels into the tooltip of an info button, with or without
 * a date.
 */
import { Button } from "@/design-system/button/Button";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Info } from "@/icons/lib/Info";
import { useMigrationDeadline } from "./use-migration-deadline";

/** Says until when the channels of the legacy products have to be connected again. */
export function ReconnectDeadlineTooltip() {
  const { isOpenEnded, end } = useMigrationDeadline();
  // Past this line, a window that isn't open-ended has an end. The `!end` below therefore only
  // narrows the type for the branch that formats the date; an open-ended window gets the text
  // without one.
  if (!isOpenEnded && !end) return null;
  return (
    <Button
      kind="plain"
      size="xs"
      icon={Info}
      aria-label="Channels reconnect deadline"
      tooltipProps={{ kind: "invert", placement: "bottom", portal: true }}
      tooltipContent={
        isOpenEnded || !end ? (
          "To keep receiving WhatsApp, Instagram, and Twilio messages in Ruxo, reconnect these channels in Settings."
        ) : (
          <>
            To keep receiving WhatsApp, Instagram, and Twilio messages in Ruxo, reconnect these channels by{" "}
            <b>{formatDate(end.getTime(), DateFormat.DateOnlyMediumNoYear)}</b>.
          </>
        )
      }
    />
  );
}
