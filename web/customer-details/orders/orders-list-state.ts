/**
 * Pure state for a list in which at most one order is open. The list seeds it with
 * createOrdersListState and sends its events through reduceOrdersList, which returns a new object
 * and leaves the old one alone. An order that starts open can fold once by itself when it turns
 * out to hold several items; after a request it no longer does.
 */
export interface OrdersListState {
  expandedId?: string;
  /** The order that folds to its thumbnails instead of to its header. */
  thumbnailId?: string;
  /**
   * Limits the automatic fold to one, so a later count can't close what the agent has reopened.
   */
  hasFolded: boolean;
  /**
   * Once true, it hides the thumbnails until a request resets it.
   */
  hasMovedAway: boolean;
  counts: Record<string, number>;
  highlight?: { orderId: string; nonce: number };
}

export type OrdersListAction = { orderId: string } & (
  | { type: "arrived" }
  | { type: "requested"; showThumbnails: boolean }
  | { type: "resolved"; count: number }
  | { type: "toggled"; collapseToThumbnails: boolean }
);

export const createOrdersListState = (expandedId: string | undefined, showThumbnails: boolean): OrdersListState => ({
  expandedId,
  thumbnailId: showThumbnails ? expandedId : undefined,
  hasFolded: false,
  hasMovedAway: false,
  counts: {},
});

export function reduceOrdersList(state: OrdersListState, action: OrdersListAction): OrdersListState {
  const { orderId } = action;
  const isExpanded = state.expandedId === orderId;
  const isThumbnailOrder = state.thumbnailId === orderId;
  switch (action.type) {
    case "arrived":
      return { ...state, expandedId: orderId };
    case "requested":
      // Starts over around the requested order but keeps the item counts. The nonce rises from 1
      // to 2 on a repeat, which sets it apart from the first request.
      return {
        ...createOrdersListState(orderId, action.showThumbnails),
        counts: state.counts,
        highlight: { orderId, nonce: (state.highlight?.nonce ?? 0) + 1 },
      };
    case "resolved": {
      const counted = { ...state, counts: { ...state.counts, [orderId]: action.count } };
      // An order that the agent has asked for stays open, even when its items load after the request.
      const folds = isThumbnailOrder && action.count > 1 && !state.hasFolded && !state.highlight;
      // With a as the thumbnail order and b open, a count of 3 for a marks the fold as done and
      // leaves b open.
      return folds ? { ...counted, hasFolded: true, expandedId: isExpanded ? undefined : state.expandedId } : counted;
    }
    case "toggled": {
      // With a as the thumbnail order, opening b moves away. Closing a does so just when it can't
      // collapse to thumbnails; opening a never does.
      const movesAway = isExpanded ? isThumbnailOrder && !action.collapseToThumbnails : !isThumbnailOrder;
      return { ...state, expandedId: isExpanded ? undefined : orderId, hasMovedAway: state.hasMovedAway || movesAway };
    }
  }
}
