/** Where in a chat screen something happened. */
export const AnalyticsPlacement = {
  CUSTOMER_DETAILS_SIDE_PANEL: "details_panel",
  IN_CHAT_NOTIFICATION_CHATS: "in_chat_notification_chats",
  IN_CHAT_NOTIFICATION_ARCHIVES: "in_chat_notification_archives",
  CHATS: "chats",
  ARCHIVES: "archives",
  ORDER_DETAILS: "order_details",
  TRAFFIC_LIST: "traffic_list",
  TRAFFIC_LIST_ROW_ACTIONS: "traffic_list_row_actions",
  CUSTOMER_LIST_ROW_ACTIONS: "customer_list_row_actions",
  TOOLTIP: "tooltip",
  POPOVER: "popover",
  ACTION_PICKER: "action_picker",
  TOOLBAR: "toolbar",
  INLINE_TOOLBAR: "inline_toolbar",
  CHAT_HEADER: "chat_header",
  CHAT_HEADER_MENU: "chat_header_menu",
  HASHTAG: "hashtag",
  PASTE: "paste",
  DRAG_AND_DROP: "drag_and_drop",
} as const;
/**
 * Shares its name with the object, so one import gives both. The type is the union of the values,
 * not of the keys, and the two can differ: `CUSTOMER_DETAILS_SIDE_PANEL` stands for
 * "details_panel".
 */
export type AnalyticsPlacement = (typeof AnalyticsPlacement)[keyof typeof AnalyticsPlacement];

/**
 * What was done with carts, orders, notes, tracking details and shared chat links. Each value is
 * its key in lower case, and `as const` keeps the exact strings as types, so a misspelt one can be
 * caught when compiling.
 */
export const EcommerceAnalyticsAction = {
  REDIRECTED_TO_CART_DETAILS: "redirected_to_cart_details",
  REDIRECTED_TO_ORDER_DETAILS: "redirected_to_order_details",
  CART_TOOLTIP_CTA_CLICKED: "cart_tooltip_cta_clicked",
  CART_TOOLTIP_DISMISSED: "cart_tooltip_dismissed",
  ADDED_NOTE: "added_note",
  EDITED_NOTE: "edited_note",
  DELETED_NOTE: "deleted_note",
  COPIED_ORDER_LINK: "copied_order_link",
  COPIED_TRACKING_LINK: "copied_tracking_link",
  COPIED_SHARED_CHAT_LINK: "copied_shared_chat_link",
  OPENED_SHARED_CHAT_LINK: "opened_shared_chat_link",
  ORDER_OPENED_IN_NEW_TAB: "order_opened_in_new_tab",
  EDIT_ORDER_CLICKED: "edit_order_clicked",
  TRACKING_LINK_CLICKED: "tracking_link_clicked",
  TRACKING_DETAILS_OPENED_IN_NEW_TAB: "tracking_details_opened_in_new_tab",
  ORDER_ITEM_OPENED_IN_NEW_TAB: "order_item_opened_in_new_tab",
  OPENED_ORDER_HISTORY: "opened_order_history",
} as const;

export const NotificationCategory = { SUCCESS: "success", WARNING: "warning", INFO: "info" } as const;

/** By the store platform's name in upper case. */
export const EcommerceSource = {
  INBOX: "inbox",
  SHOPIFY: "shopify",
  BIGCOMMERCE: "bigcommerce",
  WORDPRESS: "wordpress",
  CUSTOM: "custom",
} as const;

/**
 * Tells apart lists of orders by their relation to the chat: an order placed during it and one
 * placed after it have separate values.
 */
export const OrderListPlacement = {
  RECENT_ORDERS: "recent_orders",
  ORDER_DURING_CHAT: "order_during_chat",
  ORDER_AFTER_CHAT: "order_after_chat",
  CUSTOMER_ORDERS: "customer_orders",
} as const;

/**
 * The ending `_in_store` keeps these distinct from similar values in EcommerceAnalyticsAction,
 * such as "redirected_to_order_details".
 */
export const StoreRedirectName = {
  REDIRECTED_TO_ORDER_DETAILS_IN_STORE: "redirected_to_order_details_in_store",
  REDIRECTED_TO_EDIT_ORDER_IN_STORE: "redirected_to_edit_order_in_store",
} as const;

/**
 * Adding a product to the cart and removing one are separate names, so the direction of a change
 * can be read from the name alone.
 */
export const InChatNotificationName = {
  ORDER_PLACED: "order_placed",
  PRODUCT_ADDED_TO_CART: "product_added_to_cart",
  PRODUCT_REMOVED_FROM_CART: "product_removed_from_cart",
} as const;
