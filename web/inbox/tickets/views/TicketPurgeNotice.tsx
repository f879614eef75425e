/*
 * Tells the agent after how many days tickets in Trash or Spam are deleted, as set in the license.
 */
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { countOf } from "@/foundation/format/numbers";
import { cssVar } from "@/foundation/react/css-var";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { ticketViewLabels } from "./system-view-list";

/** How long tickets stay in Trash or Spam. Renders nothing in other views. */
export function TicketPurgeNotice({ viewType }: { viewType: TicketViewType }) {
  const settings = useLicense()?.settings;
  // Only these two views have an entry, so looking up another one gives undefined.
  const daysByView: Partial<Record<TicketViewType, number>> = {
    [TicketViewType.Trash]: settings?.purgeTrashAfterDays,
    [TicketViewType.Spam]: settings?.purgeSpamAfterDays,
  };
  const days = daysByView[viewType];
  // Covers views without a period, a license that isn't there yet and a period of 0, which would
  // otherwise read as deletion after no days.
  if (!days) return null;
  return (
    <Text as="div" size="xs" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
      Tickets in {ticketViewLabels[viewType]} are deleted after {countOf(days, "day")}.
    </Text>
  );
}
