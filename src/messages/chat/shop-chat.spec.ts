/*
 * Runs the real ShopChat, outbox and cached history against a fake server, and checks that a
 * message is neither lost nor shown or sent twice. A test writes messages, then decides when and
 * how the server replies, what its history contains and which rows arrive live. Sending starts
 * synchronously, so `sent` can be read right after `write`, whereas the outcome of a reply or a
 * reload needs `settled`.
 */
import { TestBed } from '@angular/core/testing';

import { ApiService } from '../../core/server/api';
import { CommonService } from '../../core/common';
import { clear_cache } from '../../core/cache/session-cache';
import { UiService } from '../../core/popups/ui';
import type { ChatLogItem } from './actions';
import { entry_of } from './live-entry';
import { ShopChat } from './shop-chat';

interface Sent {
  chat_message: string;
  images?: string[];
  random_id_for_msg: string;
}

/** A shop that replies to messages when the test calls `respond`. Its history lacks the random ids. */
function chat_with_shop(first: ChatLogItem[] = []) {
  // The requests to send, in order. Each stays open until the test responds to it, so a test must
  // not await the delivery before that.
  const sent: (Sent & { respond: (status: string) => Promise<void> })[] = [];
  const shop = { history: first, loses_history: false };
  const ask = (action: string, send: Sent) => {
    // Any other action counts as loading the history, and reads `shop` at that moment, so a test
    // can change the history between two loads.
    if (action !== 'send_text_message_to_chat_thread') {
      const reply = { thread_log_history_list: shop.history, is_more_thread_log: false, next_page: 2 };
      return Promise.resolve(
        shop.loses_history ? { ok: false, status: 'lost' } : { ok: true, status: 'success', ...reply },
      );
    }
    return new Promise((resolve) =>
      sent.push({
        ...send,
        respond: async (status) => {
          resolve({ ok: status === 'success', status });
          // Lets the delivery handle the reply, and start the next message, before the test goes
          // on.
          await settled();
        },
      }),
    );
  };
  const show_error = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { ask } },
      { provide: UiService, useValue: { show_error } },
    ],
  });
  const chat = TestBed.inject(ShopChat);
  const common = TestBed.inject(CommonService);
  chat.open('chat-1');
  // An accepted message then waits for `receive` and doesn't cause a reload of the history.
  chat.is_live = true;
  return {
    chat,
    common,
    sent,
    shop,
    show_error,
    texts: () => chat.rows().map(({ note }) => note),
    write: (text: string, pictures: string[] = []) => {
      common.chat_draft = { text, pictures };
      return chat.send();
    },
  };
}

/**
 * A timer runs after the promise callbacks that are already queued, including those that they
 * queue in turn.
 */
const settled = () => new Promise((later) => setTimeout(later));
const row = (unique_id: string, message: string, more = {}) =>
  entry_of({ unique_id, message, sent_by: 'customer', ...more });

// Each test opens the same chat id, so cached rows of one test could show up in the next.
beforeEach(clear_cache);

test('messages are sent one after another, and the server’s row replaces each when it arrives', async () => {
  const { chat, sent, texts, write } = chat_with_shop([row('a', 'Hello')]);
  await settled();
  void write('First');
  void write('Second');
  expect(texts()).toEqual(['Hello', 'First', 'Second']);
  expect(sent.map(({ chat_message }) => chat_message)).toEqual(['First']);
  expect(sent[0]!.random_id_for_msg).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);

  // The row may arrive before the reply, and with a different text.
  chat.receive(row('b', 'first', { random_id_for_msg: sent[0]!.random_id_for_msg }));
  // The row has already taken the message out of the outbox, so the reply changes nothing there
  // and the delivery goes on with the second one.
  await sent[0]!.respond('success');
  expect(sent.map(({ chat_message }) => chat_message)).toEqual(['First', 'Second']);
  await sent[1]!.respond('success');
  // "First" keeps the member's spelling although the row said "first", and "Second" is still the
  // local copy, as its row hasn't come.
  expect(texts()).toEqual(['Hello', 'First', 'Second']);
  chat.receive(row('c', 'Second', { random_id_for_msg: sent[1]!.random_id_for_msg }));
  expect(chat.rows().map(({ unique_id }) => unique_id)).toEqual(['a', 'b', 'c']);
});

test.each([
  ['refused', 'error', true],
  ['lost', 'lost', false],
])(
  'a message that was %s is back in the composer, with the queued ones and what was typed since',
  async (_how, status, refused) => {
    const { common, sent, texts, write } = chat_with_shop();
    await settled();
    const outcome = write('First', ['one.jpg']);
    void write('Second', ['two.jpg']);
    common.chat_draft = { text: 'Third', pictures: [] };
    await sent[0]!.respond(status);
    // Both calls of `write` share one delivery, so this is the outcome for the whole queue. A lost
    // reply isn't a refusal.
    expect(await outcome).toBe(refused);
    expect(common.chat_draft).toEqual({ text: 'First\nSecond\nThird', pictures: ['one.jpg', 'two.jpg'] });
    expect(texts()).toEqual([]);
    expect(sent).toHaveLength(1);
  },
);

describe('a message whose reply was lost', () => {
  // Leaves the message in two places: its text in the draft, and an unsure copy in the outbox that
  // `rows` doesn't show.
  async function lose(text: string, first?: ChatLogItem[]) {
    const world = chat_with_shop(first);
    await settled();
    void world.write(text);
    await world.sent[0]!.respond('lost');
    expect(world.common.chat_draft.text).toBe(text);
    return world;
  }

  test('leaves the composer when its row arrives', async () => {
    const { chat, common, sent, texts } = await lose('First');
    // Only a draft that begins with the arrived text and a line break is cut: "First\nSecond"
    // loses six characters.
    common.chat_draft = { ...common.chat_draft, text: 'First\nSecond' };
    chat.receive(row('a', 'First', { random_id_for_msg: sent[0]!.random_id_for_msg }));
    expect(common.chat_draft.text).toBe('Second');
    expect(texts()).toEqual(['First']);
  });

  test('is looked for in the history before it is sent again', async () => {
    const { common, chat, sent, shop, texts } = await lose('Can’t\nyou?', [row('a', 'Can’t you?')]);
    // Both texts are compared as "Cantyou", without tags, entities, spaces and punctuation. Row a
    // would match too, but it was shown before, so only the new row b counts.
    shop.history = [row('b', 'Can&#39;t<br />\nyou?'), ...shop.history];
    await chat.send();
    expect(sent).toHaveLength(1);
    expect(common.chat_draft.text).toBe('');
    expect(texts()).toHaveLength(2);
  });

  test('is sent again when the history has only an older one like it', async () => {
    const { chat, sent } = await lose('ok', [row('a', 'ok')]);
    // Not awaited, because the second request gets no reply here.
    void chat.send();
    await settled();
    expect(sent.map(({ chat_message }) => chat_message)).toEqual(['ok', 'ok']);
  });

  test('stays in the composer while the history can’t be loaded', async () => {
    const { chat, common, sent, shop, show_error } = await lose('First');
    shop.loses_history = true;
    await chat.send();
    expect(sent).toHaveLength(1);
    expect(common.chat_draft.text).toBe('First');
    // Once for the lost reply and once for the reload that failed before sending again.
    expect(show_error).toHaveBeenCalledTimes(2);
  });
});

test('without a live conversation a message appears once, from the history', async () => {
  const { chat, sent, shop, texts, write } = chat_with_shop([row('a', 'Hello')]);
  await settled();
  chat.is_live = false;
  void write('My number is 973 555 0188');
  // The altered text can't be matched with the message, and the row has no random id. The copy
  // still goes, because a successful reload drops the messages that were accepted before it began.
  shop.history = [row('b', 'My number is (number hidden)'), ...shop.history];
  await sent[0]!.respond('success');
  expect(texts()).toEqual(['Hello', 'My number is (number hidden)']);
});
