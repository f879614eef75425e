// The part of Electron's interface that the host calls, for machines without Electron's binary.
export { app } from "./app";
export { BrowserWindow } from "./browser-window";
export { dialog } from "./dialog";
export { ipcMain } from "./ipc-main";
export { shell } from "./links";
export { Menu, Tray } from "./menu";
export { session } from "./session";
export { autoUpdater, clipboard, nativeImage, nativeTheme, net, powerMonitor, protocol } from "./system";
