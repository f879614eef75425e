import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { useHasTelegramBots } from "@/services/telegram/telegram-bots.list";
import { ChannelNeedsSetupAlert } from "../kit/ChannelNeedsSetupAlert";
import { ChannelPromo } from "../kit/ChannelPromo";
import { ConnectBotModal } from "./ConnectBotModal";

export default function TelegramConnectPage() {
  const hasBots = useHasTelegramBots();
  const [isOpen, setIsOpen] = useState(false);
  if (hasBots) return <Redirect to={SettingsPaths.CHANNEL("telegram")} />;
  return (
    <>
      <ChannelNeedsSetupAlert channel="telegram" />
      <ChannelPromo
        channel="telegram"
        title="Add Telegram to your inbox"
        description="Connect your bot to start receiving Telegram messages as chats in Ruxo."
        actions={
          <Button kind="primary" onClick={() => setIsOpen(true)}>
            Connect Telegram bot
          </Button>
        }
      />
      {isOpen && <ConnectBotModal location="settings" placement="empty_state" onClose={() => setIsOpen(false)} />}
    </>
  );
}
