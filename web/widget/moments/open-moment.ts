/*
 * Decides what becomes of a request to open a Moment: a notice for an invalid URL, a request to
 * the one already open, or a new view. A greeting's Moment replaces an open one without asking.
 */
import { addSystemNotice } from "../store/customer-actions";
import type { MomentData } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";

/**
 * `hostname` keeps the brackets of an IPv6 address. The anchors refuse hosts such as
 * localhost.example.
 */
const LOCAL_HOST = /^(localhost|.+\.localhost|127\.0\.0\.1|\[::1\])$/;

/** The URL comes with a chat message, and a frame would run a script URL as the widget's own page. */
export function isValidMomentUrl(url: string | undefined): boolean {
  if (!url || !URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  return protocol === "https:" || (protocol === "http:" && LOCAL_HOST.test(hostname));
}

export function openMoment(store: WidgetStore, moment: MomentData): void {
  const view = store.getView("Moment");
  if (!isValidMomentUrl(moment.url)) {
    addSystemNotice(store, "Link attached to the button is invalid.");
  } else if (view?.show && !moment.wasTriggeredByGreeting) {
    store.emit("request_expand_moment", view.data.url === moment.url ? undefined : { nextMoment: moment });
  } else {
    store.updateView("Moment", { show: true, data: moment });
    if (view?.show) store.emit("request_expand_moment");
  }
}
