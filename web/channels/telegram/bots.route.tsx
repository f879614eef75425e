import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import {
  isListedTelegramBot,
  telegramBotsQuery,
  useCachedTelegramBots,
  useHasTelegramBots,
} from "@/services/telegram/telegram-bots.list";
import { TelegramBotsTable } from "./TelegramBotsTable";
import { TelegramDataError } from "./TelegramDataError";
import { compareTelegramBotRows, toTelegramBotRow } from "./telegram-bot-rows";

export default function TelegramBotsPage() {
  const hasBots = useHasTelegramBots();
  const { data: ids, error } = telegramBotsQuery.useSuspenseQuery();
  const bots = useCachedTelegramBots(ids);
  if (!hasBots) return <Redirect to={`${SettingsPaths.CHANNEL("telegram")}/connect`} />;
  if (error) return <TelegramDataError error={error} />;
  return (
    <TelegramBotsTable rows={bots.filter(isListedTelegramBot).map(toTelegramBotRow).sort(compareTelegramBotRows)} />
  );
}
