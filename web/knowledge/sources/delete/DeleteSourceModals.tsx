/*
 * Asks for confirmation before a source is deleted and then leaves the place that showed it. Each
 * of the two exported modals loads its kind of source by id and hands the name, the kind and a
 * matching delete function to one shared dialog. That dialog takes the deletion as `onConfirm` and
 * the closing, tracking and navigation as `onDone`.
 */
import { useNavigate, useParams } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { track } from "@/services/analytics/analytics.instance";
import { useDeleteLearnedSource } from "@/services/knowledge/assignment/use-delete-learned-source";
import { forgetHubSource } from "@/services/knowledge/hub/forget-hub-source";
import { useDeleteSource } from "@/services/knowledge/hub/hub-sources.delete";
import { hubSourceQuery } from "@/services/knowledge/hub/hub-sources.get";
import { isHubSourceType } from "@/services/knowledge/knowledge.types";
import { KNOWLEDGE_SOURCE_TYPES, type KnowledgeSourceKind } from "@/services/knowledge/knowledge-hub";
import { invalidateQuestionsLists } from "@/services/knowledge/questions/questions.list";
import { skillQuery } from "@/services/knowledge/skills.get";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { OtherAgentsLine } from "./OtherAgentsLine";

interface DeleteModalProps {
  id: string;
  /** Where to go after the deletion; empty to stay. */
  navigateTo: string;
  /** Called in place of the navigation. */
  onDeleted?: () => void;
}

interface ConfirmDeleteProps extends DeleteModalProps {
  name: string;
  kind: KnowledgeSourceKind;
  /**
   * Has to return the promise of the deletion, so that the dialog can tell success from failure.
   */
  deleteSource: () => Promise<unknown>;
  /** Called once the deleted source is no longer on screen. */
  onLeft?: () => void;
}

function ConfirmDelete({ id, name, kind, deleteSource, navigateTo, onDeleted, onLeft }: ConfirmDeleteProps) {
  const navigate = useNavigate();
  const closeModal = useKnowledgeHubStore((store) => store.closeModal);

  // The steps run in order: the modal closes and the event is sent before a navigation that may
  // take a while.
  async function finish(): Promise<void> {
    closeModal();
    track().knowledgeHubSourceDeleteConfirmed({ kh_source_type: kind });
    // `onDeleted` wins when both are given. With neither, or with an empty `navigateTo`, the user
    // stays.
    if (onDeleted) onDeleted();
    else if (navigateTo) await navigate(navigateTo);
    // Comes after the awaited navigation, so a page that shows the source has been left by then.
    onLeft?.();
  }

  return (
    <ConfirmModal
      title="Delete source?"
      icon={Delete}
      kind="destructive"
      confirmLabel="Delete source"
      successMessage="Source deleted"
      errorMessage="Couldn't delete source"
      onConfirm={deleteSource}
      onDone={finish}
      onClose={closeModal}
    >
      {name}
      <OtherAgentsLine sourceId={id} />
    </ConfirmModal>
  );
}

/** Deletes a website or a file. */
export function DeleteSourceModal(target: DeleteModalProps) {
  const { id } = target;
  const { data: source } = skillQuery.useQuery(id);
  const deleteSource = useDeleteLearnedSource(id);
  // Until the source is loaded there is no name or kind to show. The return stays below the hooks,
  // which React needs in the same order on each render.
  if (!source) return null;

  const { kind } = KNOWLEDGE_SOURCE_TYPES[source.source_type];
  return <ConfirmDelete {...target} name={source.name} kind={kind} deleteSource={deleteSource} />;
}

/** Deletes an article, or a question with its answer. */
export function DeleteHubSourceModal(target: DeleteModalProps) {
  const { id } = target;
  const { agentId } = useParams();
  const { data: source } = hubSourceQuery.useQuery(id);
  const { mutateAsync } = useDeleteSource();
  if (!source) return null;
  const { name, type } = source;

  async function deleteSource(): Promise<void> {
    // If this rejects, the list of questions is not refreshed and the error passes on to the
    // caller.
    await mutateAsync({ data: { id } });
    // What it answered is a knowledge gap again.
    if (type === "QUESTION_ANSWER" && agentId) void invalidateQuestionsLists(agentId);
  }

  // A type that `isHubSourceType` does not accept is tracked with the kind of an article.
  const { kind } = KNOWLEDGE_SOURCE_TYPES[isHubSourceType(type) ? type : "ARTICLE"];
  return (
    <ConfirmDelete {...target} name={name} kind={kind} deleteSource={deleteSource} onLeft={() => forgetHubSource(id)} />
  );
}
