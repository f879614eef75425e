/*
 * Supplies a widget's tree with its store, preview flag, style cache, theme and keyed values. The
 * store's context is outermost, so the providers inside it can read the store as well.
 */
import type { EmotionCache } from "@emotion/cache";
import { CacheProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { KeyedValuesProvider } from "../elements/behavior/keyed-value";
import { PreviewFlagContext, WidgetStoreContext } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { WidgetThemeProvider } from "../theme/WidgetThemeProvider";

interface WidgetProvidersProps {
  store: WidgetStore;
  cache: EmotionCache;
  isPreview?: boolean;
  children: ReactNode;
}

export function WidgetProviders({ store, cache, isPreview, children }: WidgetProvidersProps) {
  // An explicit false counts as an answer; the store's own flag is read only when `isPreview` is
  // left out.
  return (
    <WidgetStoreContext value={store}>
      <PreviewFlagContext value={isPreview ?? store.getApplicationState("isPreview")}>
        <CacheProvider value={cache}>
          <WidgetThemeProvider>
            <KeyedValuesProvider>{children}</KeyedValuesProvider>
          </WidgetThemeProvider>
        </CacheProvider>
      </PreviewFlagContext>
    </WidgetStoreContext>
  );
}
