import { useState } from "react";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { useArchive } from "@/services/agent-chat/chats/archives";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

const QUIET_HOURS = 72;

/** Leaves out the example chat, which says nothing about the business's customers. */
const REAL_CHATS = { properties: { chats: { onboarding_agent_id: { exists: false } } } };

const getStart = () =>
  Temporal.Now.zonedDateTimeISO(currentTimeZone())
    .subtract({ hours: QUIET_HOURS })
    .toString({ smallestUnit: "microsecond", timeZoneName: "never" });

/** Whether customers have no way to reach the business, none did in the last days, and the user can change that. */
export function useInstallCodeReminderCondition(): boolean | undefined {
  const canConnect = usePermission(Permission.ManageQuintaroApplications);
  const canSeeChats = usePermission(Permission.MessagingModuleAccess);
  const statuses = useChannelStatuses();
  const [from] = useState(getStart);
  const isUnreachable = statuses.every(({ isActive, isLoading, isError }) => !isActive && !isLoading && !isError);
  const archive = useArchive(
    { limit: 1, filters: { from, ...REAL_CHATS } },
    { enabled: canConnect && isUnreachable && canSeeChats },
  );

  if (!canConnect || statuses.some(({ isActive, isError }) => isActive || isError)) return false;
  if (!isUnreachable || archive.isLoading) return undefined;
  return !canSeeChats || archive.data?.pages[0]?.found_chats === 0;
}
