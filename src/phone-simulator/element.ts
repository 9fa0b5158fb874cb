/** Makes an element of the phone's own dialogs and controls. */
export const element = <K extends keyof HTMLElementTagNameMap>(tag: K, text = ''): HTMLElementTagNameMap[K] =>
  Object.assign(document.createElement(tag), { textContent: text });
