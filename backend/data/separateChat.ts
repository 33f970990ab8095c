/**
 * A small chat that the company has built itself; the client shows it in place of its own when the flag "separate_chat"
 * is set. Its rooms forget everything.
 */
export const separateChat = `window.showRooms = (host, { basePath, authContext, defaultConversation, ...client }) => {
  const rooms = ['Everybody', 'Canteen', 'Hall 3'];
  const create = (tag, properties, ...children) => {
    const element = Object.assign(document.createElement(tag), properties);
    element.append(...children);
    return element;
  };
  const open = (room) => {
    history.replaceState(null, '', basePath + '/room/' + encodeURIComponent(room));
    client.onChatChange(room);
    show(room);
  };
  const show = (room) => {
    const buttons = rooms.map((name) =>
      create('button', { type: 'button', className: 'button light', disabled: name === room, onclick: () => open(name) }, name),
    );
    const me = create('button', { type: 'button', className: 'button', onclick: () => client.onOpenProfile(authContext.userId) }, 'Who am I?');
    const news = create('a', { href: '/content/news', onclick: client.openLinkFromEvent }, 'What is new?');
    const title = create('h2', { style: 'width: 100%; margin: 0' }, room ?? 'Choose a room');
    const style = 'display: flex; flex-wrap: wrap; gap: 12px; align-items: center; padding: 24px';
    host.replaceChildren(create('div', { style }, title, ...buttons, me, news));
  };
  // Addresses may have lost their capitals, and colleagues have rooms that are in no list.
  const findRoom = (id) => {
    const name = decodeURIComponent(id).toLowerCase();
    return rooms.find((room) => room.toLowerCase() === name) ??
      name.replace(/(^|[ -])\\p{L}/gu, (start) => start.toUpperCase());
  };
  show(defaultConversation && findRoom(defaultConversation.id));
  return () => host.replaceChildren();
};`;
