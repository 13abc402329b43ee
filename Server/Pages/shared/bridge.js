// How pages speak with the game around them: they go to an address of its scheme, and stay where they are.
const AppBridge = {
    send(message, values = {}) {
        location.href = `morvek://${message}?${new URLSearchParams(values)}`;
    },

    // The game remembers which boxes were ticked.
    setConsentToHtml(page, isConsenting) {
        const box = document.querySelector(`.consent input[name="${page}"]`);
        if (box)
            box.checked = isConsenting;
    },
};

document.addEventListener('change', event => {
    if (event.target.matches('.consent input'))
        AppBridge.send(event.target.name, { consent: event.target.checked });
});

// A document shows its box where the game asks for consent, and nowhere else.
document.addEventListener('DOMContentLoaded', () => {
    document.body.classList.toggle('withConsent', location.pathname.endsWith('-consent'));
});

// The last words of a paragraph stay together, so that no line is left with a lone one or the end of one.
document.addEventListener('DOMContentLoaded', () => {
    const beforeLastWords = {
        en: /^.* (?=.{13,}$)/,
        // Phrases begin with what isn't kana, but neither after お nor within words such as 取り返す.
        ja: /^.*(?:[、。」]|(?![おごきけちびみり])[ぁ-ん])(?=[おご]?[^ぁ-ん、。」].{7,16}$)/,
        'zh-TW': /^.*[，、。；：？的會與](?=.{5,16}$)/,
    };
    for (const paragraph of document.querySelectorAll('p, li, td')) {
        const text = paragraph.lastChild;
        const before = text?.data?.match(beforeLastWords[document.documentElement.lang]);
        if (!before)
            continue;
        const lastWords = document.createElement('span');
        lastWords.style.whiteSpace = 'nowrap';
        lastWords.append(text.splitText(before[0].length));
        paragraph.append(document.createElement('wbr'), lastWords); // or the letter before them comes along
    }
});

// Opens the guide at the topic that the game asks for: a chapter, or a paragraph of one.
document.addEventListener('DOMContentLoaded', () => {
    const query = new URLSearchParams(location.search);
    const link = query.get('link') || query.get('tips_key') || '';
    const chapter = document.getElementById(link)?.closest('details');
    if (!chapter)
        return;
    chapter.open = true;
    chapter.classList.add('found');
    chapter.scrollIntoView();
});

// "Back" stands at one place on all pages: the second half of a double tap on it leads no further.
let turnedAt = 0;
addEventListener('pageshow', () => { turnedAt = performance.now(); });
document.addEventListener('click', event => {
    const isByFinger = event.detail > 0;
    if (!event.target.matches('.back') || (isByFinger && performance.now() - turnedAt < 300))
        return;
    turnedAt = performance.now();
    history.back();
});

// What a touch opens below the edge comes into sight, as far as there is room.
document.addEventListener('click', event => {
    const topic = event.target.closest('summary')?.parentElement;
    requestAnimationFrame(() => topic?.scrollIntoView({ block: 'nearest' })); // open by then
});
