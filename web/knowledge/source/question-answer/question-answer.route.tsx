/*
 * Route for one stored FAQ: RouteSource supplies the id, and the view loads and edits the pair.
 */
import { RouteSource } from "../RouteSource";
import { QuestionAnswerModalView } from "./QuestionAnswerModalView";

export { HubSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function QuestionAnswerRoute() {
  return <RouteSource render={(id) => <QuestionAnswerModalView id={id} />} />;
}
