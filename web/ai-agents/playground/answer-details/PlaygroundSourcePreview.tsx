/*
 * Shows a source of an answer in the modal that fits its type, and an error view in its place when
 * rendering it throws. SourceView picks the modal, and the boundary around it catches the error,
 * whose view offers to go back or to try again. Closing, going back and deleting the source all
 * end in the same onClose.
 */
import { useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Heading } from "@/design-system/heading/Heading";
import { logError } from "@/foundation/observability/log-error";
import { ArticleModalView } from "@/knowledge/source/article/ArticleModalView";
import { FileDocumentModalView } from "@/knowledge/source/file/FileDocumentModalView";
import { forgetFailure } from "@/knowledge/source/forget-failure";
import { SourceModalBoundary } from "@/knowledge/source/KnowledgeSourceOutlet";
import { PreviewErrorView } from "@/knowledge/source/PreviewErrorBoundary";
import { QuestionAnswerModalView } from "@/knowledge/source/question-answer/QuestionAnswerModalView";
import { SourceModalBody, SourceModalColumn } from "@/knowledge/source/SourceModalColumn";
import { SourceOverlayContext } from "@/knowledge/source/source-overlay-context";
import { WebsiteDocumentModalView } from "@/knowledge/source/website/WebsiteDocumentModalView";
import { KnowledgeModals } from "@/knowledge/sources/KnowledgeModals";
import type { DecisionLogSource } from "@/services/ai-agents/decision-log/decision-log.types";
import { isSourcePreviewError } from "@/services/ai-agents/is-source-preview-error";

interface PlaygroundSourcePreviewProps {
  source: DecisionLogSource;
  onClose: () => void;
}

/**
 * Goes by type and by the ids that each type needs. An article or a question with its answer needs
 * just sourceId, while a file or a webpage needs documentId too. A missing id or another type,
 * such as web, renders nothing.
 */
function SourceView({ source: { type, sourceId: id, documentId }, onClose }: PlaygroundSourcePreviewProps) {
  if (!id) return null;
  if (type === "article") return <ArticleModalView id={id} onClose={onClose} />;
  if (type === "question_answer") return <QuestionAnswerModalView id={id} onClose={onClose} />;
  // Must stay below the first two types: an article without a documentId is still shown, but a
  // file without one is not.
  if (!documentId) return null;
  if (type === "file") return <FileDocumentModalView id={id} documentId={documentId} onClose={onClose} />;
  return type === "webpage" && <WebsiteDocumentModalView id={id} documentId={documentId} onClose={onClose} />;
}

/** A source of an answer, over the playground. */
export function PlaygroundSourcePreview({ source, onClose }: PlaygroundSourcePreviewProps) {
  // Only the change of this number matters. Trying again takes it from 0 to 1, which changes the
  // reset keys, so the boundary drops its error and renders the source anew. Another sourceId
  // resets it in the same way.
  const [attempt, setAttempt] = useState(0);
  return (
    <SourceOverlayContext value={true}>
      <KnowledgeModals from="ai-agent" onSourceDeleted={onClose} />
      <ContentBoundary
        resetKeys={[source.sourceId, attempt]}
        onError={(error) => {
          // Done for every caught error, including those that aren't logged, and before the reader
          // can press the retry button. Errors that isSourcePreviewError recognises skip the log,
          // but lead to the same error view.
          forgetFailure(error);
          if (!isSourcePreviewError(error)) logError("Failed to show a source of an answer:", error);
        }}
        fallback={
          <SourceModalColumn
            ariaLabel="Source loading error"
            titleNode={
              <Heading as="h1" size="xs">
                {source.name}
              </Heading>
            }
            onClose={onClose}
          >
            <SourceModalBody fill>
              <PreviewErrorView onBack={onClose} onRetry={() => setAttempt(attempt + 1)} />
            </SourceModalBody>
          </SourceModalColumn>
        }
      >
        <SourceModalBoundary onClose={onClose}>
          <SourceView key={source.id} source={source} onClose={onClose} />
        </SourceModalBoundary>
      </ContentBoundary>
    </SourceOverlayContext>
  );
}
