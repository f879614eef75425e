import { loadScript } from "@/foundation/third-party-scripts/load-script";

type Handler = (payload: never) => void;

/** Queues commands for the chat widget until its script has loaded. */
export interface WidgetQueue {
  _q: [command: string, args: unknown[]][];
  /** Installed by the script: from then on it gets every command at once. */
  _h: ((command: string, args: unknown[]) => unknown) | null;
  _v: string;
  on: (event: string, handler: Handler) => void;
  once: (event: string, handler: Handler) => void;
  off: (event: string, handler: Handler) => void;
  get: (name: string) => unknown;
  call: (method: string, ...args: unknown[]) => void;
  /** Loads the script. */
  init: () => void;
}

declare global {
  interface Window {
    QuintaroWidget?: WidgetQueue;
    /** What the widget's script reads when it starts. */
    __qtro?: {
      organizationId?: string;
      license?: number;
      group?: number;
      chat_between_groups?: boolean;
      params?: { name: string; value: string }[];
      custom_identity_provider?: () => unknown;
      integration_name?: string;
    };
    QTRO_API?: { on_after_load?: () => void };
  }
}

let scriptUrl = "";
let script: HTMLScriptElement | undefined;

export function removeWidgetScript(): void {
  script?.remove();
  script = undefined;
}

function loadWidget(): void {
  const { element, loaded } = loadScript(scriptUrl, { place: "last" });
  script = element;
  loaded.catch(() => console.warn("The support chat could not be loaded"));
}

function createWidgetQueue(): WidgetQueue {
  const send =
    (command: string) =>
    (...args: unknown[]) => {
      if (queue._h) queue._h(command, args);
      else queue._q.push([command, args]);
    };
  const queue: WidgetQueue = {
    _q: [],
    _h: null,
    _v: "2.0",
    on: send("on"),
    once: send("once"),
    off: send("off"),
    call: send("call"),
    get(...args) {
      if (!queue._h) throw new Error("[QuintaroWidget] You can't use getters before load.");
      return queue._h("get", args);
    },
    init: loadWidget,
  };
  return queue;
}

/** Prepares the page for the widget at the URL. Only one widget can be there. */
export function installWidgetQueue(url: string): WidgetQueue {
  scriptUrl = url;
  removeWidgetScript();
  window.QuintaroWidget ??= createWidgetQueue();
  return window.QuintaroWidget;
}
