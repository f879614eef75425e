/** The widget's main chat, with the business's agents. */
export const quintaroChatId = "quintaroChatId";
/** The chat with the bot product, in home-screen mode. */
export const mirroweChatId = "mirroweChatId";

export const INNER_LAYER_ID = "widget-inner-layer";
export const PORTAL_LAYER_ID = "widget-portal-layer";
