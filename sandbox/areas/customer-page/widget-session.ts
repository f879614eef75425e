/*
 * Builds the snapshot of everything that one visitor's widget shows. It is computed afresh from
 * the workspace on each call: the visitor's chat and team are found first, then the look,
 * settings, products, cart and latest events are gathered around them. Older events are fetched
 * page by page with the same function that fills the first page. Numbering a snapshot is a
 * separate last step, so that two snapshots can be compared before either gets a version.
 */
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { OWN_ORIGIN } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import { listAiDrafts } from "../ai-agents/ai-replies";
import { listReachableChannels } from "../channels/incoming/assets";
import { findAssignee, findChatOfCustomer, getThreads, type StoredChat } from "../chats/stored-chat";
import { readCart } from "../customers/cart";
import { listCatalogue } from "../stores/products";
import { Team } from "../team/sample";
import { getProductPath, getShopOrigin, toShopUrl } from "./shop-paths";
import { getWidgetLook } from "./widget-look";
import type { EventsPage, SessionUpdate, ShopProduct, WidgetChatView, WidgetSession } from "./widget-session.types";
import { findDueForm, getWidgetSettings, routeVisitor, showsHistory, withJobTitle } from "./widget-settings";

const PAGE_SIZE = 50;
/**
 * Shared by all visitors, so the versions that one widget sees rise but may skip numbers.
 */
let lastVersion = 0;

/** The events that the customer may see, up to the one before `beforeId`. Internal notes never leave the service. */
export function listEvents(workspace: Workspace, chat: StoredChat, beforeId?: string): EventsPage {
  const threads = showsHistory(workspace) ? getThreads(chat) : [chat.thread];
  const visible = threads.flatMap(({ id: thread_id, events }) =>
    events
      .filter(({ type, visibility }) => visibility !== "agents" && type !== "system" && type !== "custom")
      .map((event) => ({ ...event, thread_id })),
  );
  // An unknown `beforeId` gives -1, which is raised to 0 and yields an empty page with nothing
  // earlier.
  const end = beforeId
    ? Math.max(
        0,
        visible.findIndex(({ id }) => id === beforeId),
      )
    : visible.length;
  // With 120 visible events, the first page holds indexes 70 to 119. Asking for those before index
  // 70 gives 20 to 69, and then 0 to 19, where `hasEarlier` turns false because 20 is not above
  // 50.
  return { events: visible.slice(Math.max(0, end - PAGE_SIZE), end), hasEarlier: end > PAGE_SIZE };
}

function describeChat(workspace: Workspace, chat: StoredChat): WidgetChatView {
  const { id: threadId, active, queue, properties } = chat.thread;
  return {
    id: chat.id,
    threadId,
    active,
    queue,
    assigneeId: findAssignee(chat)?.id,
    rating: properties.rating,
    // Supervisors stay invisible.
    users: chat.users.filter(({ visibility }) => visibility === "all").map((user) => withJobTitle(workspace, user)),
    aiDrafts: listAiDrafts(chat),
    greeting: workspace.greetings.find((greeting) => greeting.id === properties.routing?.greeting_id),
    dueForm: findDueForm(workspace, chat, chat.access.group_ids[0] ?? Team.General),
    ...listEvents(workspace, chat),
  };
}

export const listProducts = (visitorId: string): ShopProduct[] =>
  listCatalogue().map(({ product_id, variant_id, title, variant_title, price, thumbnail_url }) => ({
    id: product_id ?? "",
    variantId: variant_id ?? "",
    title,
    variant: variant_title,
    price,
    imageUrl: thumbnail_url ?? "",
    url: OWN_ORIGIN + toShopUrl(visitorId, getProductPath(title)),
  }));

export function describeSession(backend: Backend, visitor: Customer): WidgetSession {
  const { workspace } = backend;
  const { organization, licenseId, customers } = workspace;
  const chat = findChatOfCustomer(workspace, visitor.id);
  // An open chat keeps its own team even if the visitor moves to a page that is routed elsewhere.
  // Once it has closed, the current page decides again.
  const teamId = chat?.thread.active ? chat.access.group_ids[0] : routeVisitor(workspace, visitor);
  return {
    organization: {
      id: organization.organization_id,
      licenseId,
      name: organization.name,
      website: getShopOrigin(workspace),
    },
    look: getWidgetLook(workspace),
    settings: getWidgetSettings(backend, teamId ?? Team.General),
    visitor: { id: visitor.id, name: visitor.name, email: visitor.email, phoneNumber: visitor.phone_number },
    visitorsOnline: [...customers.values()].filter(({ online }) => online).length,
    channels: listReachableChannels(workspace),
    products: listProducts(visitor.id),
    cart: readCart(visitor).map(({ variant_id = "", quantity, price }) => ({ variantId: variant_id, quantity, price })),
    chat: chat && describeChat(workspace, chat),
  };
}

/**
 * Each call uses up a version, so call it only for a session that is really sent.
 */
export const toUpdate = (session: WidgetSession): SessionUpdate => ({ version: ++lastVersion, session });
