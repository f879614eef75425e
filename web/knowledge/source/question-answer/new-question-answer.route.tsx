/*
 * Route for writing a new FAQ, wrapped in ManagersOnly, with the error boundary and handle shared
 * by source routes.
 */
import { ManagersOnly } from "../ManagersOnly";
import { NewQuestionAnswerView } from "./NewQuestionAnswerView";

export { HubSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

export default function NewQuestionAnswerRoute() {
  return (
    <ManagersOnly>
      <NewQuestionAnswerView />
    </ManagersOnly>
  );
}
