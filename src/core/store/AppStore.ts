import { combineReducers, legacy_createStore as createStore } from 'redux';
import { sessionEvents } from '../session/sessionEvents';
import { commentReducer } from './commentSlice';
import { installationReducer } from './installationSlice';
import { flush, menuReducer } from './menuSlice';
import { postReducer } from './postSlice';
import { searchQueryReducer } from './searchQuerySlice';

const reducer = combineReducers({
  installation: installationReducer,
  post: postReducer,
  comment: commentReducer,
  menu: menuReducer,
  searchQuery: searchQueryReducer,
});

export type AppState = ReturnType<typeof reducer>;
export type AppAction = Parameters<typeof reducer>[1];
/** An action that takes time: it gets `dispatch`, and `dispatch` returns its result. */
export type DeferredAction<Result> = (dispatch: (action: AppAction) => unknown) => Result;

const store = createStore(reducer);

function dispatch<Result>(action: DeferredAction<Result>): Result;
function dispatch<Action extends AppAction>(action: Action): Action;
function dispatch(action: AppAction | DeferredAction<unknown>): unknown {
  return typeof action === 'function' ? action(dispatch) : store.dispatch(action);
}

/** The records that several views show at the same time; a view reads it with `useAppStore`. */
export const AppStore = { dispatch, getState: store.getState, subscribe: store.subscribe };

sessionEvents.on('menuChanged', () => dispatch(flush()));

declare global {
  interface Window {
    store: typeof AppStore;
  }
}
window.store = AppStore;
