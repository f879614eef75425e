/*
 * Keeps the open state of two modals in one query parameter, and the publishing modal's data in
 * the state of the history entry. The exported hooks share a private one that compares the
 * parameter with their own id, so the two can't be open together. Opening adds a history entry,
 * while closing replaces the current one.
 */
import { useLocation, useNavigate } from "react-router";
import type { PublishWebsiteModalParams } from "./platforms/publish-params";

const PARAMETER = "websitesModal";

/** A modal whose being open is part of the URL, so that the browser's back step closes it. */
function useWebsitesModal(id: "installCodeManually" | "publishWebsite") {
  const navigate = useNavigate();
  const { search, state } = useLocation();
  // Starts from the current query, so unrelated parameters such as a search or a page stay in the
  // address.
  const withModal = (value?: string) => {
    const params = new URLSearchParams(search);
    if (value) params.set(PARAMETER, value);
    else params.delete(PARAMETER);
    return { search: String(params) };
  };
  return {
    isOpen: new URLSearchParams(search).get(PARAMETER) === id,
    state,
    open: (nextState?: object) => void navigate(withModal(id), { state: nextState }),
    // The empty state also drops the modal's data from the entry.
    close: () => void navigate(withModal(), { replace: true, state: {} }),
  };
}

export function useInstallCodeManuallyModal() {
  const { isOpen, open, close } = useWebsitesModal("installCodeManually");
  return {
    isInstallCodeManuallyModalOpen: isOpen,
    // The wrapper takes no arguments, so a click event passed by a button can't end up as the
    // history state.
    openInstallCodeManuallyModal: () => open(),
    closeInstallCodeManuallyModal: close,
  };
}

export function usePublishWebsiteModal() {
  const { isOpen, state, open, close } = useWebsitesModal("publishWebsite");
  // The parameter alone isn't enough: an address opened without its history state yields null, and
  // the modal stays closed.
  const params: PublishWebsiteModalParams | null = (isOpen && state?.publishWebsiteModalParams) || null;
  return {
    isPublishWebsiteModalOpen: params !== null,
    publishWebsiteModalParams: params,
    openPublishWebsiteModal: (publishWebsiteModalParams: PublishWebsiteModalParams) =>
      open({ publishWebsiteModalParams }),
    closePublishWebsiteModal: close,
  };
}
