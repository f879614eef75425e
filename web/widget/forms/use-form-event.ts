import { useKeyedValue } from "../elements/behavior/keyed-value";
import type { FormAnswers } from "../store/records.types";
import { useWidgetStore } from "../store/store-context";

interface FormDraft {
  answers: FormAnswers;
  stepIndex: number;
}

/** The draft of a form event, which outlives its row when the widget is minimized, and the sending of its answers. */
export function useFormEvent(chatId: string, eventId: string) {
  const store = useWidgetStore();
  const slot = useKeyedValue<Partial<FormDraft>>(`chat-form-${chatId}-${eventId}`);
  return {
    draft: slot.get(),
    saveDraft: (change: Partial<FormDraft>) => slot.set({ ...slot.get(), ...change }),
    async sendAnswers(answers: FormAnswers) {
      if (store.getApplicationState("isPreview")) return;
      await store.requestUpdateEvent(chatId, eventId, { properties: { answers } });
      slot.destroy();
    },
  };
}
