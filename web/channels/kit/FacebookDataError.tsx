/*
 * Words a failed load for the channels that depend on a Facebook login, and leaves the handling of
 * `error` to `ChannelSyncError`.
 */
import type { MetaChannel } from "@/services/facebook/use-facebook-auth";
import { ChannelSyncError } from "./ChannelSyncError";

export const FacebookDataError = ({ channel, error }: { channel: MetaChannel; error: unknown }) => (
  <ChannelSyncError
    channel={channel}
    error={error}
    title="Couldn't load your Facebook data"
    problem="There was a problem syncing data from your Facebook account."
  />
);
