import { useEffect, useMemo, useState } from "react";
import { normalizeMailLink } from "@/conversation/ticket-text/normalize-mail-link";
import { FORM_TAGS } from "@/conversation/ticket-text/sanitize-email-html";
import styles from "./TicketMessage.module.css";

const INITIAL_HEIGHT = 100;

/** An original is shown as its sender saw it: on a white page, in either theme. Its own styles come later and win. */
const PAGE_STYLE = `
  :root { color-scheme: only light; background: Canvas; font: 14px/1.4 system-ui, sans-serif; overflow-y: hidden }
  body { display: flow-root; box-sizing: border-box; margin: 0; padding: 12px; height: auto !important; min-height: 0 !important }
  img { max-width: 100% }`;

/** The frame runs no scripts. This also takes out what could ask for input or lead into the application. */
function toFrameDocument(html: string): string {
  const page = new DOMParser().parseFromString(html, "text/html");
  const controls = FORM_TAGS.filter((tag) => tag !== "form");
  for (const element of page.querySelectorAll(
    `${controls}, script, template, noscript, base, meta, iframe, object, embed`,
  )) {
    element.remove();
  }
  for (const element of page.querySelectorAll("[contenteditable]")) element.removeAttribute("contenteditable");
  const style = page.createElement("style");
  style.textContent = PAGE_STYLE;
  page.head.prepend(style);
  return `<!doctype html>${page.documentElement.outerHTML}`;
}

function secureLinks(page: Document): void {
  for (const link of page.querySelectorAll("a, area")) {
    const href = normalizeMailLink(link.getAttribute("href"));
    link.removeAttribute("xlink:href");
    if (href) link.setAttribute("href", href);
    else link.removeAttribute("href");
    link.setAttribute("target", "_blank");
    link.setAttribute("rel", "noopener noreferrer");
  }
}

/** An e-mail with its own style sheets, in a frame as tall as its content. */
export function OriginalMessageFrame({ html, onLoad }: { html: string; onLoad: () => void }) {
  const srcDoc = useMemo(() => toFrameDocument(html), [html]);
  const [body, setBody] = useState<HTMLElement | null>(null);
  const [height, setHeight] = useState(INITIAL_HEIGHT);

  useEffect(() => {
    if (!body) return;
    const observer = new ResizeObserver(() => setHeight(body.scrollHeight));
    observer.observe(body);
    return () => observer.disconnect();
  }, [body]);

  return (
    <iframe
      className={styles["original-message-iframe"]}
      title="Original message"
      sandbox="allow-same-origin allow-popups allow-popups-to-escape-sandbox"
      referrerPolicy="no-referrer"
      srcDoc={srcDoc}
      // Its links can't be followed before they have been checked.
      inert={!body}
      style={{ height }}
      onLoad={({ currentTarget: { contentDocument } }) => {
        if (!contentDocument) return;
        secureLinks(contentDocument);
        setBody(contentDocument.body);
        setHeight(contentDocument.body.scrollHeight);
        onLoad();
      }}
    />
  );
}
