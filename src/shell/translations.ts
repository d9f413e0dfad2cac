/**
 * Keeps the page correct while the browser translates it. Some browsers put a `<font>` element in the place of each
 * text, while Angular and Ionic go on changing and removing the text itself. If it changes, this puts it back in the
 * place of the element, and the browser translates it again. If it is removed, this removes the element too.
 */
export function follow_translations(): void {
  /** The translation of each replaced text. */
  const translations = new WeakMap<Node, ChildNode>();
  /** Texts that have changed on the page: the browser may still be translating their old words. */
  const changed = new WeakSet<Node>();

  /** Unless the browser has put the text back into the element, as some do before they remove the element. */
  function remove_translation(text: Node): void {
    const translation = translations.get(text);
    if (!translation?.contains(text)) translation?.remove();
  }

  const replaced_texts = new MutationObserver((changes) => {
    for (const { removedNodes, target, type } of changes) {
      if (type === 'childList') remove_translation(removedNodes[0]!);
      // Unless it was removed right after the change.
      else if (target.getRootNode() instanceof DocumentFragment) translations.get(target)?.replaceWith(target);
    }
  });

  function follow(text: Text, translation: ChildNode): void {
    translations.set(text, translation);
    // A text needs a parent, or nothing tells when it is removed.
    const parent = new DocumentFragment();
    parent.append(text);
    replaced_texts.observe(parent, { characterData: true, childList: true, subtree: true });
  }

  const page = new MutationObserver((changes) => {
    let translation: ChildNode | undefined;
    for (const change of changes) {
      const { oldValue, target } = change;
      if (oldValue?.trim() && oldValue !== target.nodeValue) changed.add(target);

      const added = change.addedNodes[0];
      if (added?.nodeName === 'FONT') translation = added as ChildNode;
      const text = change.removedNodes[0];
      if (!translation || !(text instanceof Text) || text.isConnected) continue;
      // In the place of the text, or beside it before that is removed.
      if (![added, change.previousSibling, change.nextSibling].includes(translation)) continue;
      if (changed.delete(text)) translation.replaceWith(text);
      else follow(text, translation);
    }
  });
  page.observe(document.body, { characterDataOldValue: true, childList: true, subtree: true });
}
