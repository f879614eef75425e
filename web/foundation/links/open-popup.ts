/**
 * Opens an empty window for somebody else's page, which can't navigate this one. Returns null when popups are blocked.
 * The desktop application opens a child window only for a named target.
 */
export function openPopup(name: string, features: string): Window | null {
  const popup = window.open("", name, features);
  if (popup) popup.opener = null;
  return popup;
}
