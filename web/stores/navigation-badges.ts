/*
 * Keeps one badge for each entry of the navigation and recomputes the groups above a leaf when
 * that leaf changes. The constant tree is flattened once into nodes that refer to each other by
 * id, and both records of the store use those ids as keys. An update climbs from the leaf through
 * the parent ids to the root, then publishes the new badges in a single step.
 */
import { create } from "zustand";

export type NavigationBadge =
  | null
  | { type: "counter"; count: number; priority: "high" | "low" }
  /** Something new without a number. */
  | { type: "dot" }
  | { type: "alert" };

/** Every badge of the navigation. A group's badge sums up those below it. */
export const NAVIGATION_BADGES = {
  INBOX: {
    id: "inbox",
    children: {
      CHATS: {
        id: "inbox.chats",
        children: {
          ALL: { id: "inbox.chats.all" },
          MY_CHATS: { id: "inbox.chats.my_chats" },
          QUEUED: { id: "inbox.chats.queued" },
          UNASSIGNED: { id: "inbox.chats.unassigned" },
          SUPERVISED: { id: "inbox.chats.supervised" },
          ARCHIVE: { id: "inbox.chats.archive" },
        },
      },
      TICKETS: {
        id: "inbox.tickets",
        children: {
          ALL: { id: "inbox.tickets.all" },
          UNASSIGNED: { id: "inbox.tickets.unassigned" },
          MY_OPEN: { id: "inbox.tickets.my_open" },
          OPEN: { id: "inbox.tickets.open" },
          PENDING: { id: "inbox.tickets.pending" },
          ON_HOLD: { id: "inbox.tickets.on_hold" },
          SOLVED: { id: "inbox.tickets.solved" },
          CLOSED: { id: "inbox.tickets.closed" },
          ARCHIVE: { id: "inbox.tickets.archive" },
          SPAM: { id: "inbox.tickets.spam" },
          TRASH: { id: "inbox.tickets.trash" },
        },
      },
    },
  },
} as const;

interface BadgeTree {
  id: string;
  children?: Record<string, BadgeTree>;
}

export interface NavigationBadgeNode {
  id: string;
  parentId?: string;
  badgeId: string;
  childrenIds: string[];
}

interface BadgesState {
  items: Record<string, NavigationBadgeNode>;
  badges: Record<string, { id: string; value: NavigationBadge }>;
}

interface NavigationBadgesStore extends BadgesState {
  /** Sets one leaf; the groups above it follow. */
  updateBadge: (badgeId: string, change: { value: NavigationBadge }) => void;
}

/**
 * Lists a node before those below it. A leaf gets an empty `childrenIds`, by which `updateBadge`
 * recognises it, and a root gets no `parentId`, which ends the climb there.
 */
function listNodes({ id, children = {} }: BadgeTree, parentId?: string): NavigationBadgeNode[] {
  const below = Object.values(children);
  const node: NavigationBadgeNode = { id, badgeId: id, childrenIds: below.map((child) => child.id) };
  return [parentId ? { ...node, parentId } : node, ...below.flatMap((child) => listNodes(child, id))];
}

const nodes = Object.values(NAVIGATION_BADGES).flatMap((tree) => listNodes(tree));

export const initialState: BadgesState = {
  items: Object.fromEntries(nodes.map((node) => [node.id, node])),
  badges: Object.fromEntries(nodes.map(({ id }) => [id, { id, value: null }])),
};

/**
 * High counters win: high 3 and high 2 give high 5, and a dot or a low counter beside them is
 * ignored. Without a high counter, any other badge, even a low 7 or an alert, turns into a dot,
 * and nothing but nulls gives null.
 */
function sumUp(values: NavigationBadge[]): NavigationBadge {
  const counters = values.filter((value) => value?.type === "counter").filter(({ priority }) => priority === "high");
  if (counters.length > 0) {
    return { type: "counter", count: counters.reduce((sum, { count }) => sum + count, 0), priority: "high" };
  }
  return values.some((value) => value !== null) ? { type: "dot" } : null;
}

/**
 * Two nulls count as the same, since both types are then undefined. Only counters carry more than
 * their type, so only they need the second comparison.
 */
function isSameBadge(a: NavigationBadge, b: NavigationBadge): boolean {
  if (a?.type !== "counter" || b?.type !== "counter") return a?.type === b?.type;
  return a.count === b.count && a.priority === b.priority;
}

export const navigationBadgesStore = create<NavigationBadgesStore>((set, get) => ({
  ...initialState,
  updateBadge: (badgeId, { value }) => {
    const { items, badges } = get();
    const item = items[badgeId];
    if (!item) return console.warn(`No item found with badge ID: ${badgeId}`);
    if (item.childrenIds.length > 0) return console.warn(`Cannot update badge for non-leaf node: ${badgeId}`);
    const badge = badges[badgeId];
    if (!badge) return console.warn(`No badge found with ID: ${badgeId}`);
    // The counts are written every second, mostly unchanged.
    if (isSameBadge(badge.value, value)) return;

    const next = { ...badges, [badgeId]: { id: badgeId, value } };
    // The nearest group comes first, because each sum reads its children from `next`. From the top
    // down, the inbox would add up the old value of its chats.
    let parent = item.parentId ? items[item.parentId] : undefined;
    while (parent) {
      next[parent.id] = { id: parent.id, value: sumUp(parent.childrenIds.map((id) => next[id]?.value ?? null)) };
      parent = parent.parentId ? items[parent.parentId] : undefined;
    }
    set({ badges: next });
  },
}));

export const useNavigationBadgesStore = navigationBadgesStore;
