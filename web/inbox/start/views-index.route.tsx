/*
 * Chooses where the Views section leads, in a client loader that runs before anything renders.
 * Chat access takes precedence and leads to Messenger or its setup screen; ticketing access alone
 * leads to the first saved ticket view, or to all tickets. Going through `replace` swaps the
 * history entry, so the back button doesn't return here and redirect again.
 */
import { replace } from "react-router";
import { ALL_CHATS_PATH, getChannelPromoPath, getChatPath } from "@/foundation/paths/chat-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { parseChannelLicenseProperties } from "@/services/channels/use-chat-channel-license-properties";
import { getIntegratedChatChannelClientId } from "@/services/configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { splitTicketViews, ticketViews } from "@/services/fernholt/views/views.list";
import { checkPermission, Permission } from "@/services/permissions/permissions";

/**
 * Doesn't reject when the properties fail to load: the failure becomes undefined, and all chats
 * open.
 */
async function getMessengerPath(): Promise<string> {
  const namespace = getIntegratedChatChannelClientId("messenger");
  const properties = await licensePropertiesQuery.ensure({ namespace }).catch(() => undefined);
  if (!properties) return ALL_CHATS_PATH;
  const { isOnboarded } = parseChannelLicenseProperties(properties, namespace);
  // Setup opens only when the properties were read and say that the channel isn't onboarded.
  return isOnboarded ? `${getChatPath("messenger")}?channel=messenger` : getChannelPromoPath("messenger");
}

/** Opens the first view, for an agent who has dragged Views to the top. */
export async function clientLoader({ request }: { request: Request }) {
  if (await checkPermission(Permission.MessagingModuleAccess)) return replace(await getMessengerPath());
  if (!(await checkPermission(Permission.TicketingModuleAccess))) return replace(ALL_CHATS_PATH);
  const { searchParams } = new URL(request.url);
  await ticketViews.list.prefetch();
  // Reads what the prefetch has stored; a missing list counts as empty, and IDs without a record
  // are left out.
  const views = (ticketViews.list.read() ?? []).flatMap((id) => ticketViews.record.read(id) ?? []);
  const { sharedViews, privateViews } = splitTicketViews(views);
  // Without a shared or private view, the optional chain yields undefined and the list of all
  // tickets takes over.
  return replace(getTicketListPath((sharedViews[0] ?? privateViews[0])?.ID ?? TicketViewType.All, searchParams));
}

/** Never rendered; the router warns about a route without a component. */
export default function ViewsIndex() {
  return null;
}
