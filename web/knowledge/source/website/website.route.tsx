/*
 * Route of a website's list of pages, for the source id that `RouteSource` passes to `render`.
 */
import { RouteSource } from "../RouteSource";
import { WebsiteCategoryModalView } from "./WebsiteCategoryModalView";

export { LearnedSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function WebsiteRoute() {
  return <RouteSource render={(id) => <WebsiteCategoryModalView id={id} />} />;
}
