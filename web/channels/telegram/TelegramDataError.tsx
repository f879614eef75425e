import { ChannelSyncError } from "../kit/ChannelSyncError";

export const TelegramDataError = ({ error }: { error: unknown }) => (
  <ChannelSyncError
    channel="telegram"
    error={error}
    title="Couldn't load your Telegram data"
    problem="There was a problem syncing data from your Telegram account."
  />
);
