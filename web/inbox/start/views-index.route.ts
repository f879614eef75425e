/*
 * Picks the landing page of the Views section in a loader and redirects there. For agents with
 * chat access the order is an onboarded Messenger, the first saved chat view, the first saved
 * ticket view, then Messenger's setup screen. Agents with ticketing access only get their first
 * ticket view or the list of all tickets. Both branches share the ticket view lookup, which checks
 * the ticketing permission itself.
 */
import { redirect } from "react-router";
import { ALL_CHATS_PATH, getChannelPromoPath, getChatPath } from "@/foundation/paths/chat-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { parseChannelLicenseProperties } from "@/services/channels/use-chat-channel-license-properties";
import { getIntegratedChatChannelClientId } from "@/services/configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { splitTicketViews, ticketViews } from "@/services/fernholt/views/views.list";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { fetchArchiveViews, getArchiveViewPath } from "../chats/archive/views/use-archive-views";

/** Undefined without a saved view, and when the views can't be loaded. */
async function findTicketViewPath(params: URLSearchParams): Promise<string | undefined> {
  // Needed for the chat branch, which comes here without having checked ticketing access.
  if (!(await checkPermission(Permission.TicketingModuleAccess))) return undefined;
  // The prefetch has to finish before the reads below, which only look at what is already loaded.
  await ticketViews.list.prefetch();
  // IDs whose record isn't loaded are dropped, since an empty array flattens to nothing.
  const views = (ticketViews.list.read() ?? []).flatMap((id) => ticketViews.record.read(id) ?? []);
  const { sharedViews, privateViews } = splitTicketViews(views);
  // The same order as in the navigation, where shared views stand above private ones.
  const first = sharedViews[0] ?? privateViews[0];
  return first && getTicketListPath(first.ID, params);
}

/** This page is where each session starts, so a saved view goes before the invitation to set up Messenger. */
async function getChatAgentPath(params: URLSearchParams): Promise<string> {
  const namespace = getIntegratedChatChannelClientId("messenger");
  const { isOnboarded } = parseChannelLicenseProperties(await licensePropertiesQuery.ensure({ namespace }), namespace);
  // Returning here skips the requests for saved views, which an onboarded Messenger makes
  // unnecessary.
  if (isOnboarded) return `${getChatPath("messenger")}?channel=messenger`;
  const [archiveView] = await fetchArchiveViews();
  if (archiveView) return getArchiveViewPath(archiveView.id);
  return (await findTicketViewPath(params)) ?? getChannelPromoPath("messenger");
}

/** Opens the first view, for an agent who has dragged Views to the top. */
export async function loader({ request }: { request: Request }) {
  const { searchParams } = new URL(request.url);
  // The catch covers every step of the chat path, so a failed read of the channel's properties
  // opens all chats instead of an error screen.
  if (await checkPermission(Permission.MessagingModuleAccess))
    return redirect(await getChatAgentPath(searchParams).catch(() => ALL_CHATS_PATH));
  // An agent with neither permission also ends up at all chats.
  if (!(await checkPermission(Permission.TicketingModuleAccess))) return redirect(ALL_CHATS_PATH);
  return redirect((await findTicketViewPath(searchParams)) ?? getTicketListPath(TicketViewType.All, searchParams));
}
