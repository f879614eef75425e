/*
 * Holds each channel's onboarding state and error code in memory, either replaced as a whole or
 * changed one channel at a time.
 */
import { create } from "zustand";

interface ChannelProperties {
  onboarded: boolean;
  error_code: string | null;
}

interface OmnichannelsStore {
  /** By channel name. */
  channels: Record<string, ChannelProperties>;
  setChannels: (channels: Record<string, ChannelProperties>) => void;
  updateChannelProperties: (channel: string, properties: Partial<ChannelProperties>) => void;
}

export const useOmnichannelsStore = create<OmnichannelsStore>()((set) => ({
  channels: {},
  setChannels: (channels) => set({ channels }),
  // A channel not yet in the map starts as not onboarded and without an error; properties left out
  // keep their current values.
  updateChannelProperties: (channel, properties) =>
    set(({ channels }) => ({
      channels: { ...channels, [channel]: { onboarded: false, error_code: null, ...channels[channel], ...properties } },
    })),
}));
