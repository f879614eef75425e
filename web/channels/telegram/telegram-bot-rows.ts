import { type TelegramBot, TelegramBotStatus } from "@/services/telegram/telegram.types";

export interface TelegramBotRow {
  botId: number;
  displayName: string;
  username: string;
  status: TelegramBotStatus;
}

export const toTelegramBotRow = ({ bot_id, display_name, username, status }: TelegramBot): TelegramBotRow => ({
  botId: bot_id,
  displayName: display_name,
  username,
  status,
});

const getRank = ({ status }: TelegramBotRow) => (status === TelegramBotStatus.Connected ? 0 : 1);

export const compareTelegramBotRows = (a: TelegramBotRow, b: TelegramBotRow): number =>
  getRank(a) - getRank(b) || a.displayName.localeCompare(b.displayName) || a.botId - b.botId;
