import { create } from "zustand";
import type { NewCustomerPropertyDefinition as Preset } from "@/services/customer-data/customer-properties.types";

interface PendingQualificationFieldsStore {
  entries: { token: string; name: string; definitionId: string | null }[];
  beginPending: (token: string, name: string) => void;
  setPendingDefinitionId: (token: string, definitionId: string) => void;
  clearPending: (token: string) => void;
}

/** New fields on their way into the qualification. Without this they would first show under the customer context. */
export const usePendingQualificationFieldsStore = create<PendingQualificationFieldsStore>((set) => ({
  entries: [],
  beginPending: (token, name) => set(({ entries }) => ({ entries: [...entries, { token, name, definitionId: null }] })),
  setPendingDefinitionId: (token, definitionId) =>
    set(({ entries }) => ({
      entries: entries.map((entry) => (entry.token === token ? { ...entry, definitionId } : entry)),
    })),
  clearPending: (token) => set(({ entries }) => ({ entries: entries.filter((entry) => entry.token !== token) })),
}));

interface PropertySuggestionSample {
  presets: Preset[];
  /** The name of the preset that is being created, if any. */
  pending: string[];
}

interface PropertySuggestionsStore {
  samples: Partial<Record<string, PropertySuggestionSample>>;
  /** Only the first call for a key counts. */
  initializeSample: (key: string, presets: Preset[]) => void;
  /** Creates one of a sample's presets, unless another one is being created. */
  select: (key: string, preset: Preset, createField: (preset: Preset) => Promise<unknown>) => Promise<void>;
}

/** The fields that the details cards suggest. It outlives a card, so that a chat switch can't create a field twice. */
export const usePropertySuggestionsStore = create<PropertySuggestionsStore>((set, get) => {
  const put = (key: string, sample: PropertySuggestionSample) =>
    set(({ samples }) => ({ samples: { ...samples, [key]: sample } }));
  return {
    samples: {},
    initializeSample(key, presets) {
      if (!get().samples[key]) put(key, { presets, pending: [] });
    },
    async select(key, preset, createField) {
      const sample = get().samples[key];
      if (!sample || sample.pending.length > 0 || !sample.presets.some(({ name }) => name === preset.name)) return;
      put(key, { ...sample, pending: [preset.name] });
      try {
        await createField(preset);
      } finally {
        put(key, sample);
      }
    },
  };
});
