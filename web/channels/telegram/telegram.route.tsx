import { useState } from "react";
import { Outlet } from "react-router";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { Add } from "@/icons/lib/Add";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { telegramInfoQuery } from "@/services/telegram/info.get";
import { TelegramApiError } from "@/services/telegram/telegram.instance";
import { telegramBotsQuery, useHasTelegramBots } from "@/services/telegram/telegram-bots.list";
import { refreshTelegram } from "@/services/telegram/telegram-bots.update";
import { ChannelPage } from "../kit/ChannelPage";
import { ChannelErrorBoundary } from "../kit/ChannelSyncError";
import { ConnectBotModal } from "./ConnectBotModal";
import { TelegramDataError } from "./TelegramDataError";

export const handle: RouteHandle = {
  pageTitle: { title: "Telegram | Settings", description: "Answer your Telegram bots' messages from the inbox." },
};

/** Starts the requests side by side; the page shows its skeleton meanwhile. */
export function loader(): null {
  if (lacksPermission(Permission.ManageQuintaroApplications)) return null;
  void telegramInfoQuery.prefetch();
  void telegramBotsQuery.prefetch();
  return null;
}

export const ErrorBoundary = () => (
  <ChannelErrorBoundary
    channel="telegram"
    errorClasses={[TelegramApiError]}
    renderError={(error) => <TelegramDataError error={error} />}
  />
);

function ConnectBotButton() {
  const hasBots = useHasTelegramBots();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      {hasBots && (
        <Button kind="primary" size="sm" icon={Add} onClick={() => setIsOpen(true)}>
          Connect bot
        </Button>
      )}
      {isOpen && <ConnectBotModal location="settings" placement="top_bar" onClose={() => setIsOpen(false)} />}
    </>
  );
}

export default function TelegramSettingsLayout() {
  useRefreshOnFocus(refreshTelegram);
  return (
    <ChannelPage
      channel="telegram"
      actions={
        <ContentBoundary>
          <ConnectBotButton />
        </ContentBoundary>
      }
    >
      <Outlet />
    </ChannelPage>
  );
}
