import { escape as escapeHtml } from "es-toolkit";
import { useEffect, useMemo, useState } from "react";
import { sanitizeEmailPage } from "@/conversation/ticket-text/sanitize-email-html";
import { ignoreStrayFiles } from "@/design-system/upload-file/ignore-stray-files";
import { easeLayout, splitForLayout } from "@/foundation/format/ease-layout";
import { enterText } from "@/foundation/keyboard/enter-text";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import styles from "./TicketMessage.module.css";

const INITIAL_HEIGHT = 100;
const BUBBLING = { bubbles: true };

/** An original is shown as its sender saw it: on a white page, in either theme. Its own styles come later and win. */
const PAGE_START = `<!doctype html><style>
  :root { color-scheme: only light; background: Canvas; font: 14px/1.4 system-ui, sans-serif; font-kerning: none; overflow-y: hidden }
  body { display: flow-root; box-sizing: border-box; margin: 0; padding: 12px; height: auto !important; min-height: 0 !important }
  img { max-width: 100% }</style>`;

function useContentHeight(page: Document | null): number {
  const [height, setHeight] = useState(INITIAL_HEIGHT);
  useEffect(() => {
    if (!page) return;
    const { body, documentElement: root, defaultView: frame } = page;
    if (!frame) return;
    let frameHeight = frame.innerHeight;
    let bodyWidth = body.clientWidth;
    const observer = new ResizeObserver(() => {
      // Content in `vh` units grows whenever the frame does, without end. It scrolls instead.
      const grewWithFrame = frame.innerHeight !== frameHeight && body.scrollHeight > frame.innerHeight;
      if (grewWithFrame && body.clientWidth === bodyWidth) root.style.overflowY = "auto";
      else setHeight(body.scrollHeight);
      frameHeight = frame.innerHeight;
      bodyWidth = body.clientWidth;
    });
    observer.observe(body);
    return () => observer.disconnect();
  }, [page]);
  return height;
}

/** Reports presses and keys on the e-mail as if they were on its frame: what is typed after a click is for the reply. */
function passEventsOn(page: Document): () => void {
  const frame = page.defaultView?.frameElement;
  const listeners = new AbortController();
  page.addEventListener("mousedown", () => frame?.dispatchEvent(new MouseEvent("mousedown", BUBBLING)), listeners);
  function handleKey(event: KeyboardEvent): void {
    frame?.dispatchEvent(new KeyboardEvent("keydown", event));
    // The browser would still write the character here.
    if (document.activeElement === frame || !isTextKey(event)) return;
    event.preventDefault();
    enterText(event.key);
  }
  page.addEventListener("keydown", handleKey, listeners);
  return () => listeners.abort();
}

const toSource = (html: string) =>
  `<pre>${splitForLayout(easeLayout(html))
    .map((part) => `<div>${escapeHtml(part)}</div>`)
    .join("")}</pre>`;

const toPage = (html: string) => PAGE_START + (sanitizeEmailPage(html) ?? toSource(html));

/** An e-mail with its own style sheets, in a frame that runs no scripts and is as tall as its content. */
export function OriginalMessageFrame({ html, onLoad }: { html: string; onLoad: () => void }) {
  const srcDoc = useMemo(() => toPage(html), [html]);
  const [page, setPage] = useState<Document | null>(null);
  const height = useContentHeight(page);
  useEffect(() => (page ? ignoreStrayFiles(page) : undefined), [page]);
  useEffect(() => (page ? passEventsOn(page) : undefined), [page]);
  return (
    <iframe
      className={styles["original-message-iframe"]}
      title="Original message"
      sandbox="allow-same-origin allow-popups allow-popups-to-escape-sandbox"
      referrerPolicy="no-referrer"
      srcDoc={srcDoc}
      style={{ height }}
      onLoad={({ currentTarget: { contentDocument } }) => {
        if (!contentDocument) return;
        setPage(contentDocument);
        onLoad();
      }}
    />
  );
}
