export const ELEMENT_NUMBER_ATTRIBUTE = "data-qtro-id";
export const FOCUS_ATTRIBUTE = "data-qtro-focus";
/** Lists an element's handlers as "<event>:<handler id>", joined by ";". */
export const EVENTS_ATTRIBUTE = "data-qtro-event";
