/** Starts loading the widget. The loader of a route with a preview calls it without waiting. */
export const loadWidgetModule = () => import("./Widget");
