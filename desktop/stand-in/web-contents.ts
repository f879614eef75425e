import { EventEmitter } from "node:events";
import { readFileSync } from "node:fs";
import { setTimeout as sleep } from "node:timers/promises";
import type { BrowserWindowConstructorOptions, WebPreferences } from "electron";
import { noop } from "../../web/foundation/async/noop";
import { abandonQuitting, app } from "./app";
import { createRendererSide, linkWorlds } from "./bridge-worlds";
import { type Chromium, chromium, type Notice } from "./chromium";
import { type PageMessage, receiveFromPage } from "./ipc-main";
import { createEvent } from "./preventable-event";
import { getPermissions, type PausedRequest, passRequest, session } from "./session";
import { openTab, popups, startTab, type Tab } from "./tabs";
import { toChromium, toElectron } from "./urls";

const WORLD = "bridge";
const BINDING = "standInHost";

interface WindowRequest {
  url: string;
  windowName: string;
  windowFeatures: string[];
}

interface Frame {
  parentId?: string;
  url: string;
  urlFragment?: string;
}

type OpenHandler = Parameters<Electron.WebContents["setWindowOpenHandler"]>[0];
type CalledOfPage =
  | "id"
  | "executeJavaScript"
  | "getOSProcessId"
  | "getURL"
  | "isDestroyed"
  | "loadURL"
  | "reload"
  | "send"
  | "setWindowOpenHandler";
type SendCommand = (method: string, params?: object) => Promise<unknown>;

/** Pages that have requested a window whose tab is still opening. */
const windowRequests: { page: WebContents; request: WindowRequest }[] = [];
/** Unless a test drives the browser, Chromium prompts the user itself. */
const isDriven = process.send !== undefined;
let lastId = 0;
/** The page of the window that opened first. */
let mainPage: WebContents | undefined;

/** Only a window without browser chrome is separate; anything else would be a tab. */
const isOwnWindow = (features: string[]) => !features.includes("menubar");

/** The bridge script with what Electron gives it, as text for the page's isolated world. */
function wrapBridgeScript(file: string, args: string[], [handleMessage, speak]: [string, string]): string {
  const address = `{ href: location.href.replace(/^https:\\/\\/-(?=\\/)/, "app://-") }`;
  return `(() => {
    if (window !== top) return;
    const side = (${createRendererSide})((${linkWorlds})("${handleMessage}", "${speak}"), (message) => ${BINDING}(message));
    globalThis.fromHost = side.fromHost;
    ((require, process, location, module, exports) => {
${readFileSync(file, "utf8")}
    })(() => side.electron, { argv: ${JSON.stringify(args)} }, ${address}, { exports: {} }, {});
  })()`;
}

/** The page of a window, in a tab of Chromium that opens with the first URL. */
export class WebContents extends EventEmitter implements Pick<Electron.WebContents, CalledOfPage> {
  readonly id: number;
  readonly session = session.defaultSession;
  readonly mainFrame = { url: "" };
  readonly #options: BrowserWindowConstructorOptions;
  #engine: Promise<Chromium> | null = null;
  #tab: Tab | null = null;
  #bridgeContext = 0;
  /** The URL that the host itself is loading, which needs no navigation event. */
  #ownUrl: string | null = null;
  #openHandler: OpenHandler | null = null;
  #isGone = false;

  constructor(options: BrowserWindowConstructorOptions = {}, tab: Tab | null = null) {
    super();
    lastId += 1;
    this.id = lastId;
    this.#options = options;
    this.#tab = tab;
    mainPage ??= this;
  }

  isDestroyed = (): boolean => this.#isGone;
  getURL = (): string => this.mainFrame.url;
  getOSProcessId = (): number => this.id;
  setWindowOpenHandler(handler: OpenHandler): void {
    this.#openHandler = handler;
  }

  /** Sends a DevTools protocol command to this page. */
  async command<Result = unknown>(method: string, params: object = {}): Promise<Result> {
    this.#engine ??= this.#open();
    const engine = await this.#engine;
    return engine.send<Result>(method, params, this.#tab?.sessionId);
  }

  async loadURL(address: string): Promise<void> {
    this.#ownUrl = toChromium(address);
    const { errorText } = await this.command<{ errorText?: string }>("Page.navigate", { url: this.#ownUrl });
    if (!errorText) return;
    this.emit("did-fail-load", createEvent({}), -2, errorText, address, true);
    throw new Error(`${errorText} loading '${address}'`);
  }

  reload(): void {
    this.#ownUrl = toChromium(this.mainFrame.url);
    this.command("Page.reload").catch(noop);
  }

  async executeJavaScript(expression: string): Promise<unknown> {
    const { result } = await this.command<{ result: { value?: unknown } }>("Runtime.evaluate", {
      expression,
      awaitPromise: true,
      returnByValue: true,
    });
    return result.value;
  }

  send(channel: string, payload?: unknown): void {
    this.#notifyBridge("event", channel, payload);
  }

  respondToBridge(call: number, result: unknown, failure?: string): void {
    this.#notifyBridge("answer", call, result, failure);
  }

  /** Closes the page, allowing it to cancel in `beforeunload`. */
  close(): void {
    if (this.#engine) this.command("Page.close").catch(noop);
    else this.#leave();
  }

  focus(): void {
    if (this.#engine) this.command("Page.bringToFront").catch(noop);
  }

  destroy(): void {
    this.close();
    this.#leave();
  }

  async setWindowState(windowState: "normal" | "minimized"): Promise<void> {
    if (!this.#engine) return;
    const { windowId } = await this.command<{ windowId: number }>("Browser.getWindowForTarget");
    await this.command("Browser.setWindowBounds", { windowId, bounds: { windowState } });
  }

  #notifyBridge(name: string, ...values: unknown[]): void {
    // A page without a bridge script receives no messages.
    if (!this.#bridgeContext) return;
    const parameters = values.map((value) => JSON.stringify(value) ?? "undefined").join(",");
    const expression = `fromHost.${name}(${parameters})`;
    this.command("Runtime.evaluate", { expression, contextId: this.#bridgeContext }).catch(noop);
  }

  async #open(): Promise<Chromium> {
    const engine = await chromium();
    const { width, height, webPreferences = {} } = this.#options;
    const tab = this.#tab ?? (await openTab({ width, height }));
    this.#tab = tab;
    engine.notices.on("notice", (notice) => this.#hear(notice));
    engine.notices.on("close", () => this.#leave());

    const send = (method: string, params = {}) => engine.send(method, params, tab.sessionId);
    const ready = [
      ...this.#installBridge(webPreferences, send),
      send("Page.enable"),
      send("Runtime.enable"),
      send("Inspector.enable"),
      send("Fetch.enable", { patterns: [{ requestStage: "Request" }] }),
      ...getPermissions("app://-").map((name) =>
        // Older versions don't know all of them.
        engine
          .send("Browser.setPermission", { permission: { name }, setting: "granted", origin: "https://-" })
          .catch(noop),
      ),
      // Chromium responds to some of these only once the tab is running.
      startTab(engine, tab),
    ];
    await Promise.all(ready);
    return engine;
  }

  #installBridge({ preload, additionalArguments = [] }: WebPreferences, send: SendCommand): Promise<unknown>[] {
    if (!preload) return [];
    // Random names, so that the page can't eavesdrop.
    const names: [string, string] = [crypto.randomUUID(), crypto.randomUUID()];
    return [
      send("Runtime.addBinding", { name: BINDING, executionContextName: WORLD }),
      send("Page.addScriptToEvaluateOnNewDocument", {
        source: `if (window === top) (${linkWorlds})("${names[1]}", "${names[0]}")`,
      }),
      send("Page.addScriptToEvaluateOnNewDocument", {
        source: wrapBridgeScript(preload, additionalArguments, names),
        worldName: WORLD,
      }),
    ];
  }

  /** Translates Chromium's events for this page into Electron's. */
  #hear({ method, params, sessionId }: Notice): void {
    if (method === "Target.detachedFromTarget" && params.sessionId === this.#tab?.sessionId) this.#leave();
    if (sessionId !== this.#tab?.sessionId) return;
    const hearers: Record<string, () => void> = {
      "Fetch.requestPaused": () => void this.#decideRequest(params as unknown as PausedRequest).catch(noop),
      "Page.frameNavigated": () => this.#followFrame(params.frame as Frame),
      "Page.navigatedWithinDocument": () => {
        if (params.frameId === this.#tab?.targetId) this.mainFrame.url = toElectron(String(params.url));
      },
      "Page.loadEventFired": () => void this.emit("did-finish-load"),
      "Page.javascriptDialogOpening": () => this.#askToLeave(String(params.type)),
      "Page.javascriptDialogClosed": () => {
        if (!params.result) abandonQuitting();
      },
      "Page.windowOpen": () => void windowRequests.push({ page: this, request: params as unknown as WindowRequest }),
      "Runtime.executionContextCreated": () => {
        // The same script runs in frames too, where it does nothing.
        const { id, name, auxData } = params.context as { id: number; name: string; auxData: { frameId: string } };
        if (name === WORLD && auxData.frameId === this.#tab?.targetId) this.#bridgeContext = id;
      },
      "Runtime.executionContextsCleared": () => {
        this.#bridgeContext = 0;
      },
      "Runtime.bindingCalled": () => this.#handleBridgeMessage(JSON.parse(String(params.payload))),
      "Inspector.targetCrashed": () => this.#reportCrash(),
    };
    hearers[method]?.();
  }

  #followFrame({ parentId, url, urlFragment = "" }: Frame): void {
    if (parentId) return;
    this.#ownUrl = null;
    this.mainFrame.url = toElectron(url + urlFragment);
  }

  async #decideRequest(paused: PausedRequest): Promise<void> {
    const { requestId, request, frameId, resourceType, redirectedRequestId, responseStatusCode } = paused;
    // The main frame's id equals that of its tab.
    const isMainFrame = frameId === this.#tab?.targetId;
    const isNavigation = isMainFrame && resourceType === "Document" && responseStatusCode === undefined;
    if (isNavigation && request.url !== this.#ownUrl?.split("#")[0]) {
      // For the host's own loads, only redirects emit an event.
      const event = createEvent({ url: toElectron(request.url), isMainFrame, isSameDocument: false });
      this.emit(redirectedRequestId ? "will-redirect" : "will-navigate", event);
      if (event.defaultPrevented) {
        await this.command("Fetch.failRequest", { requestId, errorReason: "Aborted" });
        return;
      }
    }
    const initiatorOrigin = new URL(toChromium(this.mainFrame.url || "app://-")).origin;
    await passRequest(paused, { isMainFrame, initiatorOrigin: toElectron(initiatorOrigin) }, (method, parameters) =>
      // The page may have gone on without waiting for the response.
      this.command(method, parameters).catch(noop),
    );
  }

  /** The page has unsaved changes. Electron shows no prompt: unless a listener prevents the event, the page stays. */
  #askToLeave(type: string): void {
    if (type !== "beforeunload" || !isDriven) return;
    const event = createEvent({});
    this.emit("will-prevent-unload", event);
    this.command("Page.handleJavaScriptDialog", { accept: event.defaultPrevented }).catch(noop);
  }

  #handleBridgeMessage(message: PageMessage | { kind: "context-menu"; params: object }): void {
    if (message.kind === "context-menu") this.emit("context-menu", createEvent({}), message.params);
    else void receiveFromPage(this, message);
  }

  #reportCrash(): void {
    const details = { reason: "crashed", exitCode: 5 };
    this.emit("render-process-gone", createEvent({}), details);
    app.emit("render-process-gone", createEvent({}), this, details);
  }

  #leave(): void {
    if (this.#isGone) return;
    this.#isGone = true;
    this.emit("destroyed");
  }

  /** Decides whether a tab opened by this page is allowed. */
  decideWindow({ url, windowName, windowFeatures }: WindowRequest, tab: Tab): boolean {
    const response = this.#openHandler?.({
      url: toElectron(url),
      frameName: windowName === "_blank" ? "" : windowName,
      features: windowFeatures.join(","),
      disposition: isOwnWindow(windowFeatures) ? "new-window" : "foreground-tab",
      referrer: { url: this.mainFrame.url, policy: "default" },
    });
    if (response?.action === "deny") return false;
    const { webPreferences } = response?.overrideBrowserWindowOptions ?? {};
    const child = new WebContents({ webPreferences: { ...this.#options.webPreferences, ...webPreferences } }, tab);
    child.command("Page.bringToFront").catch(noop);
    this.emit("did-create-window", { webContents: child });
    return true;
  }
}

/**
 * Chromium makes no request for a link that is clicked with Ctrl or the middle button. If it leads into the application,
 * the main page hears of it here. Returns whether it has.
 */
async function leadMainPage(engine: Chromium, tab: Tab): Promise<boolean> {
  const { targetInfo } = await engine.send<{ targetInfo: { url: string } }>("Target.getTargetInfo", {
    targetId: tab.targetId,
  });
  if (toElectron(targetInfo.url) === targetInfo.url) return false;
  mainPage?.decideWindow({ url: targetInfo.url, windowName: "", windowFeatures: ["menubar"] }, tab);
  return true;
}

popups.on("open", async (tab) => {
  const engine = await chromium();
  // The window request can arrive after the tab.
  for (let tries = 0; windowRequests.length === 0 && tries < 20; tries += 1) await sleep(50);
  const wish = windowRequests.shift();
  if (wish?.page.decideWindow(wish.request, tab)) return;
  // Closing a tab while it is paused would block its opener forever.
  await startTab(engine, tab).catch(noop);
  const isLed = !wish && (await leadMainPage(engine, tab));
  if (wish || isLed) await engine.send("Target.closeTarget", { targetId: tab.targetId }).catch(noop);
});
