import { use } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { singleton } from "@/foundation/config/singleton";
import { logWidgetError } from "../elements/log-widget-error";
import { WidgetStoreContext } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { createStyleCache } from "../theme/style-cache";
import { WidgetProviders } from "./WidgetProviders";
import { WidgetRootView, type WidgetRootViewProps } from "./WidgetRootView";

/** One for all widgets of a document, so that a new preview adds no styles that an earlier one has added. */
export const getDocumentStyleCache = singleton(() => createStyleCache(document.head));

export interface WidgetRootProps extends WidgetRootViewProps {
  /** By default the store of the surrounding provider. */
  store?: WidgetStore;
  onError?: (error: unknown) => void;
}

const logRenderError = (error: unknown) => logWidgetError("render_error", error);

export function WidgetRoot({ store: givenStore, onError = logRenderError, ...viewProps }: WidgetRootProps) {
  const store = givenStore ?? use(WidgetStoreContext);
  return (
    <ContentBoundary onError={onError}>
      {store && (
        <WidgetProviders store={store} cache={getDocumentStyleCache()} isPreview={givenStore ? undefined : true}>
          <WidgetRootView {...viewProps} />
        </WidgetProviders>
      )}
    </ContentBoundary>
  );
}
