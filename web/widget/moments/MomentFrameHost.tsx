/*
 * Puts a Moment's page into an iframe and offers it an API of values and functions. The frame is
 * built by hand in an effect, so its life follows the URL and not the other props. Loading, title
 * and link are reported to the parent through callbacks, and the effect's cleanup undoes the
 * connection, the element and the reported state.
 */
import styled from "@emotion/styled";
import { isPlainObject } from "es-toolkit";
import { useEffect, useEffectEvent, useRef } from "react";
import { trackWidgetEvent } from "../store/customer-actions";
import type { WidgetEvent } from "../store/records.types";
import { useWidgetStore } from "../store/store-context";
import type { MomentData } from "../store/views.types";
import { type AllowedProperties, momentFrameAllowList } from "./frame-permissions";
import { createMomentConnection } from "./moment-connection";
import { isAuthorizedMomentUrl, unwrapMomentUrl } from "./moment-url";
import type { MomentActions } from "./moment-view";
import { isValidMomentUrl } from "./open-moment";

const Host = styled.div({
  position: "absolute",
  inset: 0,
  // A page without a background of its own expects a white one.
  iframe: { display: "block", width: "100%", height: "100%", border: 0, background: "#fff" },
});

interface MomentFrameHostProps extends MomentActions {
  id: string;
  url?: string;
  hidden: boolean;
  close: () => void;
  onLoadingChanged: (isLoading: boolean) => void;
  /**
   * Null means that the frame is gone.
   */
  onMomentDataChanged: (fields: MomentData | null) => void;
  iframeAllowedProperties: AllowedProperties;
  licenseId: string;
  organizationId?: string;
  chatId: string | null;
  groupId: number;
  source?: string;
  language: string;
  theme: { variant: string; primaryColor?: string; ctaText?: string };
  event?: WidgetEvent;
}

/** A Moment's handshake may name it, but not change its URL or anything else of the view. */
function readHandshake(data: unknown): MomentData {
  // A field that fails its check is left out, and the rest is kept: `{ title: "Shop", url: "x" }`
  // gives `{ title: "Shop" }`. Data that isn't a plain object gives `{}`.
  const { title, externalLink } = isPlainObject(data) ? data : {};
  return {
    ...(typeof title === "string" && title && { title }),
    ...(typeof externalLink === "string" && externalLink.startsWith("https://") && { externalLink }),
  };
}

/**
 * Called once for a frame, so the ids, theme and language are those at its opening; a later render
 * doesn't change them for the page.
 */
function buildMomentsApi(url: string, props: MomentFrameHostProps) {
  const { close, sendMessage, sendSystemMessage, sendPostback, setAttributes, updateCustomerData } = props;
  const { licenseId, organizationId, chatId, groupId, theme, language, event, onMomentDataChanged } = props;
  return {
    ...{ close, sendMessage, sendSystemMessage, setAttributes, updateCustomerData },
    ...(sendPostback && { sendPostback }),
    ...{ licenseId, organizationId, chatId, groupId, theme, language, event },
    setExternalLink: (externalLink: string | null) => onMomentDataChanged({ externalLink }),
    setTitle: (title: string) => onMomentDataChanged({ title }),
    // Older Moments call it, and would fail without it.
    setIsFragile: () => undefined,
    getIdentityTransferToken() {
      // Throws before a token is asked for. Past this check a failed request resolves with the
      // error instead of rejecting, so the caller has to look for `identityTransferToken`.
      if (!isAuthorizedMomentUrl(url)) throw new Error("Moment App not authorized");
      return props.getCustomerToken().then(
        (token) => ({ identityTransferToken: token }),
        (error: unknown) => error,
      );
    },
  };
}

export function MomentFrameHost(props: MomentFrameHostProps) {
  const { id, url, hidden } = props;
  const store = useWidgetStore();
  const hostRef = useRef<HTMLDivElement>(null);

  const open = useEffectEvent((host: HTMLElement, momentUrl: string) => {
    const { onLoadingChanged, onMomentDataChanged, iframeAllowedProperties, source } = props;
    const frame = document.createElement("iframe");
    frame.allow = momentFrameAllowList(iframeAllowedProperties);
    frame.dataset.testid = "moment-app";
    function onConnected({ data }: { data: unknown }) {
      onLoadingChanged(false);
      onMomentDataChanged(readHandshake(data));
    }
    // The connection and the load listener are set up before `append`, which starts the frame's
    // loading, so that neither misses an early signal.
    const { title, destroy } = createMomentConnection(
      { frame, url: momentUrl, onConnected },
      buildMomentsApi(momentUrl, props),
    );
    frame.title = title;
    // Ends the loading state for a page that doesn't make the handshake, too.
    frame.addEventListener("load", () => onLoadingChanged(false), { once: true });
    host.append(frame);
    onLoadingChanged(true);
    // Names the drawer until the handshake brings a title of the page's own.
    onMomentDataChanged({ title });
    trackWidgetEvent(store, "moment_opened", { url: unwrapMomentUrl(momentUrl), source });

    return () => {
      destroy();
      frame.remove();
      onMomentDataChanged(null);
      onLoadingChanged(false);
      trackWidgetEvent(store, "moment_closed", { url: unwrapMomentUrl(momentUrl) });
    };
  });
  // Without a valid URL there is no frame, and nothing to clean up. When the URL changes, React
  // runs the old cleanup before the new page is opened.
  useEffect(() => {
    if (hostRef.current && url && isValidMomentUrl(url)) return open(hostRef.current, url);
  }, [url]);

  // `visibility` keeps the frame's size and leaves its page loaded, so that expanding the drawer
  // doesn't start it afresh.
  return <Host ref={hostRef} id={id} style={{ visibility: hidden ? "hidden" : undefined }} />;
}
