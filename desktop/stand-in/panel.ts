/*
 * Shows the tray, the application's menus and any open dialog box as buttons in a separate
 * Chromium window. Each update renders the whole page anew and fills a list of callbacks, while
 * the page itself holds only indexes into that list. A click comes back as a binding notice, whose
 * payload selects the callback to run. Changes to the menus or the box cause another update.
 */
import { noop } from "../../web/foundation/async/noop";
import { escapeHtml } from "../changelog/render-changelog";
import { chromium, isHeadless } from "./chromium";
import { boxChanges, openBox } from "./dialog";
import { type MenuEntry, menuChanges, shownMenus } from "./menu";
import { openTab, startTab } from "./tabs";

const CHOOSE = "choose";
const STYLES = `
  body { font: 14px/1.5 system-ui; margin: 16px; color-scheme: light dark }
  button { display: block; width: 100%; padding: 4px 8px; border: 0; background: none; font: inherit; text-align: left }
  button:enabled:hover { background: #8884 }
  details, section { margin-bottom: 8px } details details { margin-left: 16px }
  section { border: 1px solid #8888; padding: 8px }
`;

/** Renders the menus as a page; a click identifies its action by index. */
function renderPanel(actions: (() => void)[]): string {
  // `push` returns the new length, so subtracting one gives the index of the action just added:
  // the first button calls choose('0'). The index is quoted because a binding accepts only a
  // string.
  const renderButton = (label: string, isEnabled: boolean, action: () => void) =>
    `<button ${isEnabled ? "" : "disabled"} onclick="${CHOOSE}('${actions.push(action) - 1}')">${escapeHtml(label)}</button>`;
  const renderItem = ({ type, label, checked, enabled, submenu, click }: MenuEntry): string => {
    if (type === "separator") return "<hr>";
    // An entry with children becomes a nested, closed `details`; its own `click` is not used.
    if (submenu.length > 0) return renderMenu(label, submenu);
    return renderButton(`${checked ? "✓ " : ""}${label}`, enabled, click);
  };
  const renderMenu = (label: string, items: MenuEntry[], isOpen = false): string =>
    `<details ${isOpen ? "open" : ""}><summary>${escapeHtml(label)}</summary>${items.map(renderItem).join("")}</details>`;

  const box = openBox.current;
  // The answer is the button's position in the box. No box, or a box without buttons, gives an
  // empty list.
  const buttons = box?.buttons?.map((label, at) => renderButton(label, true, () => box.answer(at))) ?? [];
  const question = box
    ? `<section>${escapeHtml(box.message)}<p>${escapeHtml(box.detail ?? "")}</p>${buttons.join("")}</section>`
    : "";
  const tray = renderMenu(`Tray: ${shownMenus.trayToolTip}`, shownMenus.tray, true);
  // The usual menus of every program are left to Chromium.
  const ours = shownMenus.application.filter(({ submenu }) => submenu.some(({ type }) => type !== "separator"));
  const menus = ours.map(({ label, submenu }) => renderMenu(label, submenu)).join("");
  return `<title>Tray and menus of Ruxo App</title><style>${STYLES}</style>${question}${tray}${menus}`;
}

/** Chromium has no tray and no menus of ours: a window beside the application holds them. */
export async function openPanel(): Promise<void> {
  if (isHeadless) return console.info("There is no display: the application runs, but nobody sees it.");
  const engine = await chromium();
  const tab = await openTab({ left: 1290, width: 360, height: 800 });
  const send = (method: string, params = {}) => engine.send(method, params, tab.sessionId);
  let actions: (() => void)[] = [];

  async function update(): Promise<void> {
    // A fresh list restarts the indexes at 0 and drops the callbacks of the previous page.
    actions = [];
    await send("Page.setDocumentContent", { frameId: tab.targetId, html: renderPanel(actions) });
  }
  // Notices of other tabs arrive here too, so the session must match. An index without an action
  // is ignored.
  engine.notices.on("notice", ({ method, params, sessionId }) => {
    if (method === "Runtime.bindingCalled" && sessionId === tab.sessionId) actions[Number(params.payload)]?.();
  });
  // The tab is still held, so it is started together with these commands: awaiting them first
  // could block forever.
  await Promise.all([send("Runtime.enable"), send("Runtime.addBinding", { name: CHOOSE }), startTab(engine, tab)]);
  // If the user closes this window, the menus are no longer shown.
  menuChanges.on("change", () => update().catch(noop));
  boxChanges.on("change", () => update().catch(noop));
  await update();
}
