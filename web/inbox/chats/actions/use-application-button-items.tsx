/*
 * Turns the buttons of installed applications into chat menu items and carries out their actions.
 * The hook filters applications and buttons for one chat. A click then either selects a widget's
 * tab in the details column, or gathers parameters about the chat, adds them to the button's URL
 * and opens it, shows it in a modal or sends it as a webhook. The parameters are built at the
 * click, so the time is that of the press.
 */
import { useContext } from "react";
import { getCustomVariables } from "@/customer-details/apps/widget-payloads";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { AppTabIcon } from "@/design-system/details-column/DetailsPanel";
import { DetailsColumnContext } from "@/design-system/details-column/details-column-context";
import { ListItem } from "@/design-system/list-item/ListItem";
import { showToast } from "@/design-system/toast/toasts";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeLink } from "@/foundation/links/safe-link";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { logError } from "@/foundation/observability/log-error";
import { getLocationFromPathname, LocationName } from "@/foundation/paths/location-name";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { readThread } from "@/services/agent-chat/threads/threads";
import { type AppButton, AppButtonAction, AppProduct } from "@/services/applications/applications.types";
import { isChannelApp, isProductApp, resolveAppProduct } from "@/services/applications/installed-apps";
import { sendWebhook, WebhookError } from "@/services/applications/send-webhook";
import { useInstalledAppRecords } from "@/services/applications/use-installed-apps";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

const NOT_SUPPORTED = "Action not supported. Please contact support.";
const WEBHOOK_FAILED = "An unknown error occurred while sending webhook. Please contact support.";

/** What an application is told about the chat that its button was pressed in. */
function buildApplicationButtonParams({ id: chatId, last_thread_summary: thread }: ChatSummary, customer?: Customer) {
  // Without a customer or a visit, the empty object leaves the address and location undefined, and
  // runUrlAction skips such values.
  const { ip, geolocation } = (customer && getVisit(customer)) ?? {};
  // The prefix keeps custom variables apart from the fixed names: `plan` is sent as `cv__plan`,
  // and a variable called `chat_id` can't replace the real one when all are spread below.
  // `custom_variable_keys` lists the prefixed names, as in "cv__plan,cv__tier".
  const variables = Object.entries(getCustomVariables(customer, readThread(chatId, thread.id))).map(
    ([key, value]) => [`cv__${key}`, value] as const,
  );
  return {
    agent_id: getCurrentAgentEmail(),
    time: String(Date.now()),
    source: getLocationFromPathname(getCurrentPath()) === LocationName.Archive ? "archives" : "chats",
    thread_id: thread.id,
    chat_id: chatId,
    customer_id: customer?.id,
    customer_name: customer?.name,
    customer_email: customer?.email,
    customer_ip: ip,
    customer_latitude: geolocation?.latitude,
    customer_longitude: geolocation?.longitude,
    customer_country: geolocation?.country,
    customer_region: geolocation?.region,
    customer_city: geolocation?.city,
    customer_timezone: geolocation?.timezone,
    custom_variable_keys: variables.map(([key]) => key).join(","),
    ...Object.fromEntries(variables),
  };
}

/**
 * A failed request ends in a toast and not in a rejection, so the caller can leave the promise
 * unawaited.
 */
async function runWebhook(url: URL): Promise<void> {
  try {
    await sendWebhook(url);
    showToast({ kind: "success", content: "Webhook sent successfully" });
  } catch (error) {
    // Only a WebhookError has its own message shown; any other failure gets the general text.
    showToast({ kind: "error", content: error instanceof WebhookError ? error.message : WEBHOOK_FAILED });
  }
}

function runUrlAction({ action, label, sourceUrl }: AppButton, params: Record<string, string | undefined>): void {
  const link = safeLink(sourceUrl);
  const url = link ? new URL(link) : undefined;
  // Undefined and empty values are left out, so no parameter is sent blank. `set` replaces a
  // parameter that the button's URL already has: `?chat_id=1` ends up with the id of this chat.
  for (const [name, value] of Object.entries(params)) if (value) url?.searchParams.set(name, value);
  if (url && action === AppButtonAction.OpenLink) openExternalUrl(url.href);
  else if (url && action === AppButtonAction.SendWebhook) void runWebhook(url);
  else if (url && action === AppButtonAction.OpenModal) {
    const props = { label, url: url.href };
    useInboxChatsStore.getState().openModal({ type: InboxChatModalType.ApplicationAction, props });
  } else {
    // Reached in three cases: safeLink gave no link, the action is unknown, or an OpenWidget
    // button names no widget and was passed on by `run`.
    logError("Unsupported button action type:", action);
    showToast({ kind: "error", content: NOT_SUPPORTED });
  }
}

/** The menu items of installed applications. A widget can only be opened for the chat that is on screen. */
export function useApplicationButtonItems(chat: ChatSummary, customer: Customer | undefined, isOpenChat: boolean) {
  // The menu may be rendered without a details column around it, hence the optional calls in
  // `run`.
  const column = useContext(DetailsColumnContext);
  const sourceClientId = chat.properties?.source?.client_id;

  function run(button: AppButton): void {
    if (button.action === AppButtonAction.OpenWidget && button.widget) {
      // Selecting the tab isn't enough when the column is collapsed, so it is expanded as well.
      column?.setSelectedTab(button.widget);
      column?.setIsExpanded(true);
    } else runUrlAction(button, buildApplicationButtonParams(chat, customer));
  }

  // A channel's application is kept only if its client id equals that of the chat's source, so one
  // channel's buttons don't turn up in a chat from another.
  return useInstalledAppRecords({ enabled: false })
    .filter((app) => resolveAppProduct(app.product) === AppProduct.Quintaro && !isProductApp(app))
    .filter((app) => !isChannelApp(app) || app.authorization?.clientId === sourceClientId)
    .flatMap(({ name, icons, elements }) =>
      (elements?.buttons ?? [])
        .filter(({ action }) => isOpenChat || action !== AppButtonAction.OpenWidget)
        .map(
          (button): ActionMenuOption => ({
            key: button.id,
            element: <ListItem leftNode={<AppTabIcon name={name} url={icons?.small} />}>{button.label}</ListItem>,
            onClick: () => run(button),
          }),
        ),
    );
}
