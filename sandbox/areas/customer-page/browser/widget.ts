/*
 * Starts the chat widget for one visitor of the sandbox, either in a frame of the shop's page or
 * as a chat page of its own. It waits for the channel to the parent window and for the session
 * stream, fills a store from both, and hands store and stream to the drivers. The store is marked
 * as ready once the home screen and chat drivers are attached, and rendering comes last.
 */
import { connectToParent } from "@/foundation/frame-channel/connect-to-parent";
import { tolerateTranslation } from "@/foundation/react/tolerate-translation";
import type { HostPageState } from "@/widget/host-page/host-protocol.types";
import { renderWidget } from "@/widget/host-page/render-widget";
import { onHostPageEvent, runInHostPage } from "@/widget/host-page/run-in-host-page";
import { followVisibleArea, getVisibleArea } from "@/widget/host-page/visible-area";
import { createWidgetStoreWithDefaults } from "@/widget/root/create-store-with-defaults";
import type { ApplicationState } from "@/widget/store/application.types";
import { driveChat } from "./drive-chat";
import { driveGreetings } from "./drive-greetings";
import { driveHomeScreen } from "./drive-home-screen";
import { createDriver } from "./driver";
import { openSessionStream } from "./session-stream";
import { toApplicationState } from "./widget-config";

type HostData = Pick<ApplicationState, "page" | "mobile"> & { pageState: HostPageState };

tolerateTranslation();
/**
 * A window that isn't in a frame is its own parent.
 */
const isChatPage = window.parent === window;
const [host, stream] = await Promise.all([
  isChatPage ? undefined : connectToParent<HostData>({}, { parentOrigin: location.origin }),
  openSessionStream(),
]);
const { organization, visitor } = stream.getSession();

const surroundings: Partial<ApplicationState> = host
  ? { embedded: true, page: host.data.page, mobile: host.data.mobile, ...host.data.pageState }
  : { actingAsDirectLink: true, page: { url: location.href, title: document.title }, mobile: window.innerWidth <= 480 };

/**
 * The surroundings are spread last, so what the host page reports wins over the same keys from the
 * session.
 */
const store = createWidgetStoreWithDefaults(
  { application: { ...toApplicationState(stream.getSession()), ...surroundings }, session: { id: visitor.id } },
  // One browser can be several of the sandbox's visitors.
  { persistKey: `ruxo.widget.${organization.id}.${visitor.id}${isChatPage ? ".chat-page" : ""}` },
);

const driver = createDriver(store, stream);
driveHomeScreen(driver);
driveChat(driver);
store.on("refresh-page", () => window.parent.location.reload());
store.setApplicationState({ readyState: "ready" });

const target = document.getElementById("widget") ?? document.body;
if (host) {
  // Greetings are driven only inside a host page, whose exit event asks for a check with true.
  const checkGreetings = driveGreetings(driver);
  onHostPageEvent(host, "exit_intent", () => checkGreetings(true));
  runInHostPage(target, store, host);
} else {
  store.setApplicationState({ visibility: { state: "maximized" } });
  document.addEventListener("visibilitychange", () => store.setApplicationState({ pageVisible: !document.hidden }));
  // Assigning cssText replaces the whole inline style, so each run starts afresh with the area
  // that is visible now.
  const keepInView = () => {
    target.style.cssText = `position: fixed; ${getVisibleArea()}`;
  };
  if (store.getApplicationState("mobile")) {
    keepInView();
    followVisibleArea(keepInView);
  }
  renderWidget(target, { store });
}
