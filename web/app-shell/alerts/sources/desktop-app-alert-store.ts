import { createDismissibleAlertStore } from "@/stores/dismissible-alerts";

export const desktopAppAlertStore = createDismissibleAlertStore("DesktopAppAlert");

export const useDesktopAppAlertStore = desktopAppAlertStore;
