import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { botFatherLink } from "@/services/channels/channel-links";
import { TelegramApiError } from "@/services/telegram/telegram.instance";
import { useConnectTelegramBot } from "@/services/telegram/telegram-bots.update";
import { useTrackedAction } from "../kit/use-tracked-action";

const schema = z.object({
  token: requiredText("Paste the bot's token.").regex(/^\d+:[\w-]+$/, "This doesn't look like a bot token."),
});

const REFUSALS = ["validation", "conflict"];

const getFieldErrors = (error: unknown) =>
  error instanceof TelegramApiError && REFUSALS.includes(error.errorType) ? { token: error.errorMessage } : undefined;

interface ConnectBotModalProps {
  /** Asks for a new token of this bot. */
  reconnectBotId?: number;
  /** For analytics. */
  location: "settings" | "inbox";
  placement: "top_bar" | "empty_state" | "asset_table";
  onClose: () => void;
  /** Called after a success; `onClose` by default. */
  onConnected?: () => void;
}

export function ConnectBotModal({ reconnectBotId: botId, onClose, onConnected, ...place }: ConnectBotModalProps) {
  const form = useSchemaForm({ schema, saved: { token: "" }, mode: "onSubmit" });
  const connect = useConnectTelegramBot();
  const tracked = useTrackedAction("telegram", place);
  const isNew = botId === undefined;
  const command = isNew ? "/newbot" : "/mybots";
  return (
    <FormModal
      form={form}
      title={isNew ? "Connect Telegram bot" : "Reconnect Telegram bot"}
      submitLabel={isNew ? "Connect" : "Reconnect"}
      onSubmit={({ token }) => tracked(isNew ? "connect" : "reconnect", connect.mutateAsync({ botId, token }))}
      successMessage={isNew ? "Telegram bot connected." : "Telegram bot reconnected."}
      errorMessage="Couldn't connect the bot. Try again."
      getFieldErrors={getFieldErrors}
      onClose={onClose}
      onDone={onConnected}
    >
      <InstructionsList
        steps={[
          <span key="open">
            Open <ExternalLink href={botFatherLink(command)}>BotFather</ExternalLink> in Telegram and send {command}.
          </span>,
          isNew ? "Choose a name and a username for your bot." : "Choose your bot and refresh its API token.",
          "Copy the token and paste it below.",
        ]}
      />
      <TextField control={form.control} name="token" labelText="Bot token" type="password" autoComplete="off" />
    </FormModal>
  );
}
