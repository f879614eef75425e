import { useWidgetSelector, useWidgetStore } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";

/** For a selector whose result holds elements or nested lists, which never compare equal. Renders on every change. */
export function useStoreValue<Value>(select: (store: WidgetStore) => Value): Value {
  useWidgetSelector((store) => store.getState());
  return select(useWidgetStore());
}
