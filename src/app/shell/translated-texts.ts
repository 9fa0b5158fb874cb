/**
 * A browser's translator shows each text in an element of its own, and takes the text itself off the page. What changes
 * there later would go unseen: a button would keep the name of what it did before. So the text goes back, emptied, in
 * front of its translation, which leaves as soon as the text changes or goes.
 */
export function keepTranslatedTexts(): void {
  const translations = new WeakMap<Node, { text: Text; original: string; shown: ChildNode }>();

  const begin = (text: Text, shown: ChildNode) => {
    const translation = { text, original: text.data, shown };
    translations.set(text, translation).set(shown, translation);
    text.data = '';
    shown.before(text);
  };
  const end = (node: Node) => {
    const translation = translations.get(node);
    if (!translation) return undefined;
    translations.delete(translation.text);
    translations.delete(translation.shown);
    translation.shown.remove();
    return translation;
  };

  const changes = new MutationObserver((records) => {
    for (const { type, target, addedNodes, removedNodes, previousSibling } of records) {
      if (type === 'characterData') end(target);
      for (const node of removedNodes) {
        const ended = end(node);
        // It comes back when the customer wants to see the original, or at another place.
        if (ended) ended.text.data ||= ended.original;
        const shown = [addedNodes[0], previousSibling].find((each) => each?.nodeName === 'FONT');
        const isTranslated = !ended && node instanceof Text && !node.isConnected && shown?.isConnected;
        if (isTranslated && !translations.has(shown)) begin(node, shown as ChildNode);
      }
    }
    changes.takeRecords();
  });
  changes.observe(document, { subtree: true, childList: true, characterData: true });
}
