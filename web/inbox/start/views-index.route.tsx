import { replace } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { splitTicketViews, ticketViews } from "@/services/fernholt/views/views.list";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { listArchiveViews } from "@/services/user-configuration/archive-views";
import { storeQuery } from "@/services/user-configuration/store.get";
import { getArchiveViewPath } from "../chats/archive/views/use-archive-views";

/** Private views only: a shared one may be hidden from this agent's navigation. */
async function getFirstChatViewPath(): Promise<string> {
  // The inbox layout logs a failure of the same request.
  const store = await storeQuery.ensure().catch(() => undefined);
  const view = store && listArchiveViews(store, false)[0];
  return view ? getArchiveViewPath(view.id) : ALL_CHATS_PATH;
}

/** Opens the first saved view, for an agent who has dragged Views to the top. Ticket views come first. */
export async function clientLoader({ request }: { request: Request }) {
  const { search, searchParams } = new URL(request.url);
  if (!(await checkPermission(Permission.TicketingModuleAccess)))
    return replace((await getFirstChatViewPath()) + search);
  await ticketViews.list.prefetch();
  const views = (ticketViews.list.read() ?? []).flatMap((id) => ticketViews.record.read(id) ?? []);
  const { sharedViews, privateViews } = splitTicketViews(views);
  return replace(getTicketListPath((sharedViews[0] ?? privateViews[0])?.ID ?? TicketViewType.All, searchParams));
}

/** Never rendered; the router warns about a route without a component. */
export default function ViewsIndex() {
  return null;
}
