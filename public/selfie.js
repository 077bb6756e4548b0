// Takes a picture of the face in the circle when its eyes have closed and opened again, and hands
// it to the application, which shows this page in a frame or in a web view. It also says how far it
// is: "searching" for a face, "ready" for the blink, "refused" by the phone, or "failed".

const circle = document.querySelector('#circle');
const video = document.querySelector('video');

const tell = (message) => {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(message);
  else parent.postMessage(message, location.origin);
};

const show = (stage) => {
  if (circle.className === stage) return;
  circle.className = stage;
  tell(stage);
};

// Without internet not even the first script may have arrived.
window.addEventListener('error', () => show('failed'));

// A page among an installed application's files may not fetch the others, but may still ask so.
window.fetch = (address) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('GET', address);
    request.responseType = 'arraybuffer';
    request.onload = () => resolve(new Response(request.response));
    request.onerror = () => reject(new TypeError(`Could not load ${address}`));
    request.send();
  });

const off = { enabled: false };
const human = new Human.Human({
  backend: 'webgl',
  modelBasePath: 'packages/face/',
  warmup: 'none',
  filter: off,
  gesture: off,
  body: off,
  hand: off,
  object: off,
  segmentation: off,
  face: {
    detector: { rotation: false, minConfidence: 0.5 },
    emotion: off,
    description: off,
    antispoof: off,
    liveness: off,
  },
});

/** The middle of the camera's picture, as the circle shows it. */
const cut = (canvas, side) => {
  const { videoWidth, videoHeight } = video;
  const part = Math.min(videoWidth, videoHeight);
  Object.assign(canvas, { width: side, height: side });
  canvas
    .getContext('2d')
    .drawImage(
      video,
      (videoWidth - part) / 2,
      (videoHeight - part) / 2,
      part,
      part,
      0,
      0,
      side,
      side,
    );
  return canvas;
};

// Points of the face: the lids in the middle of each eye, and the rims of its socket above and below.
const eyes = [
  [386, 374, 443, 450],
  [159, 145, 223, 230],
];
const between = (mesh, a, b) => Math.hypot(mesh[a][0] - mesh[b][0], mesh[a][1] - mesh[b][1]);

/** How far the eye that is open wider stands open; a wink is no blink. */
const opennessOf = ({ mesh }) =>
  Math.max(
    ...eyes.map(
      ([lid, lowerLid, rim, lowerRim]) =>
        between(mesh, lid, lowerLid) / between(mesh, rim, lowerRim),
    ),
  );

/** Follows one face from picture to picture; true once it has blinked. */
const watchForBlink = () => {
  let last;
  let open = 0;
  let pictures = 0;
  let closed = false;
  return (face) => {
    const [x, y, width] = face?.box ?? [];
    // A picture of a face that is moved about looks closed at times; a face that blinks stays.
    const stays = last && Math.hypot(x - last.x, y - last.y, width - last.width) < width / 8;
    last = face && { x, y, width };
    if (!stays) {
      open = 0;
      pictures = 0;
      closed = false;
      return false;
    }
    const openness = opennessOf(face);
    if (pictures >= 3 && openness < open * 0.5) closed = true;
    else if (openness > open * 0.75) {
      if (closed) return true;
      open = Math.max(open * 0.9, openness);
      pictures += 1;
    }
    return false;
  };
};

const takeSelfie = async () => {
  video.srcObject = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'user', width: { ideal: 1280 }, height: { ideal: 720 } },
  });
  await human.load();
  if (human.models.stats().numLoadedModels < 3) throw new Error('A model could not be loaded');
  await video.play();
  const small = document.createElement('canvas');
  const hasBlinked = watchForBlink();
  for (;;) {
    const { face, error } = await human.detect(cut(small, 320));
    if (error) throw new Error(error);
    if (hasBlinked(face[0])) break;
    show(face.length ? 'ready' : 'searching');
    await new Promise(requestAnimationFrame);
  }
  const picture = cut(
    document.createElement('canvas'),
    Math.min(video.videoHeight, video.videoWidth, 720),
  );
  tell(picture.toDataURL('image/jpeg', 0.9));
  for (const track of video.srcObject.getTracks()) track.stop();
};

takeSelfie().catch((error) => {
  console.error(error);
  show(error.name === 'NotAllowedError' ? 'refused' : 'failed');
});
